namespace Custom;

/// <summary>
/// How a kind of entity looks, and what is seen and heard when something happens to it. Names of pictures and effects may
/// hold words in braces, which <see cref="LookWords"/> fills in from the entity: "block_{c}" is "block_r" for a red one.
/// </summary>
/// <param name="Parts">They lie over each other, the lowest first.</param>
public sealed record PieceLook(params LookPart[] Parts)
{
    private static readonly Template Plain = TemplateOf<CustomEntityView>();

    /// <summary>Kinds whose variants look different have a row for each, by display type.</summary>
    public IReadOnlyDictionary<int, PieceLook> Types { get; init; } = new Dictionary<int, PieceLook>();

    /// <summary>Numbers of hits for which there are pictures.</summary>
    public int Stages { get; init; } = 1;

    /// <summary>It goes on to be seen without hits left.</summary>
    public bool ShowsZero { get; init; }

    /// <summary>Seconds that pass before a change is seen, while something rolls over it.</summary>
    public float ChangesAfter { get; init; }

    /// <summary>Parts of it lie outside its tile, and are seen beyond the edge of the board.</summary>
    public bool Overhangs { get; init; }

    /// <summary>Its picture where no single colour is meant.</summary>
    public LookPart? AnyColor { get; init; }

    /// <summary>Its picture for designers where the colour is still to be drawn.</summary>
    public LookPart? OpenColor { get; init; }

    /// <summary>What designers see in place of everything else: players see nothing of it.</summary>
    public LookPart? ForDesigners { get; init; }

    /// <summary>Its picture among the tools of designers, for what is larger on the board, or only gets its shape there.</summary>
    public LookPart? Tool { get; init; }

    /// <summary>Its picture in the list of goals, if it has one of its own.</summary>
    public LookPart? Goal { get; init; }

    /// <summary>That picture also flies to the goal, not the one from the board.</summary>
    public bool GoalFlies { get; init; }

    /// <summary>The scale of its picture from the board among the goals.</summary>
    public float GoalScale { get; init; } = 1;

    public Reaction Hit { get; init; } = Reaction.None;

    /// <summary>The hit that breaks it, if that differs from the others.</summary>
    public Reaction? LastHit { get; init; }

    public Reaction Destroyed { get; init; } = Reaction.None;

    /// <summary>Instead of that when it flies to the goal for which it counts.</summary>
    public Reaction? Collected { get; init; }

    /// <summary>A special piece appears out of a match.</summary>
    public Reaction Made { get; init; } = new("MergeParticle", "make_special") { Follows = true };

    /// <summary>It slides to where a larger match gathers, and doesn't burst then.</summary>
    public bool Gathers { get; init; }

    /// <summary>It swells and gleams now and again while the player thinks.</summary>
    public bool Gleams { get; init; }

    /// <summary>Lies over the piece while it gathers.</summary>
    public LookPart? Glow { get; init; }

    /// <summary>It lands on its foot and rocks, where others bounce.</summary>
    public bool Rocks { get; init; }

    public GoalFlight Flight { get; init; } = GoalFlight.Grow;

    /// <summary>The colour of the score that is written over it.</summary>
    public Color ScoreColor { get; init; } = Color.White;

    /// <summary>That score has the color of the fruit instead.</summary>
    public bool ScoresInFruitColor { get; init; }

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
