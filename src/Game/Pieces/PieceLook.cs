namespace Custom;

/// <summary>
/// How a kind of entity looks, and what is seen and heard when something happens to it. Names of pictures and effects may
/// hold words in braces, which <see cref="LookWords"/> fills in from the entity: "block_{c}" is "block_r" for a red one.
/// </summary>
/// <param name="Pictures">Over each other, the lowest first. Where a state has no picture, nothing is drawn.</param>
public sealed record PieceLook(params string[] Pictures)
{
    private static readonly Template Plain = TemplateOf<CustomEntityView>();

    /// <summary>Kinds whose variants look different have a row for each, by display type.</summary>
    public IReadOnlyDictionary<int, PieceLook> Types { get; init; } = new Dictionary<int, PieceLook>();

    /// <summary>Its picture in the list of goals, if it has one of its own.</summary>
    public string? Goal { get; init; }

    /// <summary>That picture also flies to the goal, not the one from the board.</summary>
    public bool GoalFlies { get; init; }

    public Reaction Hit { get; init; } = Reaction.None;

    /// <summary>The hit that breaks it, if that differs from the others.</summary>
    public Reaction? LastHit { get; init; }

    public Reaction Destroyed { get; init; } = Reaction.None;

    /// <summary>A special piece appears out of a match.</summary>
    public Reaction Made { get; init; } = new("MergeParticle", "make_special");

    /// <summary>It slides to where a larger match gathers, and doesn't burst then.</summary>
    public bool Gathers { get; init; }

    /// <summary>Lies over the piece while it gathers.</summary>
    public string? Glow { get; init; }

    public GoalFlight Flight { get; init; } = GoalFlight.Grow;

    /// <summary>It joins up with neighbours of its kind, which are drawn anew with it.</summary>
    public bool ChangesNeighbours { get; init; }

    /// <summary>Makes the view: a class of its own where a table can't tell what the kind does.</summary>
    public Template View { get; private init; } = Plain;

    /// <summary>The same look, shown by a class of its own.</summary>
    public PieceLook ShownBy<T>() where T : CustomEntityView, new() => this with { View = TemplateOf<T>() };

    private static Template TemplateOf<T>() where T : CustomEntityView, new() => new(typeof(T).Name, () =>
    {
        var view = new T();
        return new(typeof(T).Name, view.Sorting, view);
    });
}

/// <summary>How the copy of a piece gets to its goal.</summary>
public enum GoalFlight
{
    /// <summary>It grows out of nothing on the way.</summary>
    Grow,

    /// <summary>It has its full size from the start.</summary>
    Move,

    /// <summary>Nothing flies.</summary>
    None,
}

/// <summary>What is seen and heard at a moment of a piece's life.</summary>
/// <param name="Effect">Bursts where the piece is.</param>
/// <param name="Sound">Never twice within a fiftieth of a second.</param>
/// <param name="Volume">From 0 to 1.</param>
public sealed record Reaction(string? Effect = null, string? Sound = null, float Volume = 1)
{
    public static readonly Reaction None = new();

    /// <summary>Seconds in which the piece shrinks to nothing. It isn't taken away before.</summary>
    public float Shrinks { get; init; }

    /// <summary>The picture is gone at once.</summary>
    public bool Vanishes { get; init; }

    /// <summary>Seconds for which the board waits.</summary>
    public float Lasts { get; init; }
}
