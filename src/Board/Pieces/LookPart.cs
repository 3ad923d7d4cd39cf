namespace Custom;

/// <summary>One of the pictures that make up a look.</summary>
/// <param name="Name">May hold words. Where a state has no picture, nothing is drawn.</param>
public sealed record LookPart(string Name)
{
    /// <summary>From the middle of the tiles that the entity covers.</summary>
    public Vector2 At { get; init; }

    public Vector2 Scale { get; init; } = Vector2.One;

    /// <summary>Turns, mirrors and shifts it by the entity's state.</summary>
    public Func<Entity, Place>? Lies { get; init; }

    /// <summary>The colour that its name tells, if that isn't the entity's.</summary>
    public Func<Entity, ColorIndex>? ColorFrom { get; init; }

    /// <summary>White pictures get their colour from here.</summary>
    public Func<Entity, Color>? Tint { get; init; }

    /// <summary>Seen while at least so many hits are left.</summary>
    public int From { get; init; }

    /// <summary>Covered and covering as if it lay on that layer and not on the entity's own.</summary>
    public Layer? On { get; init; }

    /// <summary>It is seen beyond the edge of the board, though the rest isn't.</summary>
    public bool Overhangs { get; init; }

    public static implicit operator LookPart(string name) => new(name);
}

/// <param name="At">Added to its usual place.</param>
/// <param name="Angle">Against the clock.</param>
/// <param name="Scale">Negative values mirror.</param>
public readonly record struct Place(Vector2 At, float Angle, Vector2 Scale)
{
    public Place(float angle) : this(Vector2.Zero, angle, Vector2.One) { }

    public Place(float x, float y, float angle = 0) : this(new(x, y), angle, Vector2.One) { }
}
