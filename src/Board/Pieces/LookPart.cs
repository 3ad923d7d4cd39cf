namespace Custom;

/// <summary>Picture that is part of a <see cref="PieceLook"/>.</summary>
/// <param name="Name">Can contain placeholders of <see cref="LookPlaceholders"/>. If the entity's color has no picture, that of the first
/// color is drawn. If there is none for the first color either, nothing is drawn.</param>
public sealed record LookPart(string Name)
{
    /// <summary>Position of the picture, measured from the center of the entity's tiles.</summary>
    public Vector2 At { get; init; }

    public Vector2 Scale { get; init; } = Vector2.One;

    /// <summary>Returns how the picture is rotated, mirrored and moved in the entity's current state.</summary>
    public Func<Entity, Placement>? Placement { get; init; }

    /// <summary>Color for the placeholders in the name, if it isn't the entity's color.</summary>
    public Func<Entity, ColorIndex>? ColorFrom { get; init; }

    /// <summary>Color in which the picture appears. Used for pictures whose file is white.</summary>
    public Func<Entity, Color>? Tint { get; init; }

    /// <summary>The part is visible while at least this many hits are left.</summary>
    public int MinHits { get; init; }

    /// <summary>Layer on which the part is drawn, if it isn't the entity's own.</summary>
    public Layer? On { get; init; }

    /// <summary>The part isn't clipped at the edge of the board, unlike the other parts.</summary>
    public bool Overhangs { get; init; }

    public static implicit operator LookPart(string name) => new(name);
}

/// <param name="At">Offset from the usual position.</param>
/// <param name="Angle">Degrees counterclockwise.</param>
/// <param name="Scale">Negative values mirror.</param>
public readonly record struct Placement(Vector2 At, float Angle, Vector2 Scale)
{
    public Placement(float angle) : this(Vector2.Zero, angle, Vector2.One) { }

    public Placement(float x, float y, float angle = 0) : this(new(x, y), angle, Vector2.One) { }
}
