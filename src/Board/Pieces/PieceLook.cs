namespace Custom;

/// <summary>
/// Pictures, effects and sounds of a kind of entity. The names of pictures and effects can contain placeholders in braces,
/// which <see cref="LookPlaceholders"/> fills in from the entity: "block_{c}" is "block_r" for a red piece.
/// </summary>
/// <param name="Parts">Ordered from back to front.</param>
public sealed record PieceLook(params LookPart[] Parts)
{
    private static readonly Template Plain = TemplateOf<CustomEntityView>();

    /// <summary>Looks of the variants that differ from this one, by the entity's display type.</summary>
    public IReadOnlyDictionary<int, PieceLook> Types { get; init; } = new Dictionary<int, PieceLook>();

    /// <summary>Highest number of hits left that has a picture of its own.</summary>
    public int Stages { get; init; } = 1;

    /// <summary>The piece remains visible when it has no hits left.</summary>
    public bool ShowsZero { get; init; }

    /// <summary>Seconds before a changed piece is redrawn, so that an animation can cover the change.</summary>
    public float ChangesAfter { get; init; }

    /// <summary>Parts of the piece are outside its tile, and visible beyond the edge of the board.</summary>
    public bool Overhangs { get; init; }

    /// <summary>Picture for a piece that stands for all colors, as in some goals.</summary>
    public LookPart? AnyColor { get; init; }

    /// <summary>Picture in the editor for pieces whose color is random.</summary>
    public LookPart? RandomColorPicture { get; init; }

    /// <summary>Picture in the editor for entities that are invisible in play.</summary>
    public LookPart? EditorPicture { get; init; }

    /// <summary>Picture in the editor's palette, for entities that are larger on the board or get their shape there.</summary>
    public LookPart? PalettePicture { get; init; }

    /// <summary>Picture in the list of goals, if it differs from the one on the board.</summary>
    public LookPart? Goal { get; init; }

    /// <summary>A removed piece flies to its goal with the picture from the list of goals, not the one from the board.</summary>
    public bool GoalFlies { get; init; }

    /// <summary>Scale of the piece's picture in the list of goals, if it is the same picture as on the board.</summary>
    public float GoalScale { get; init; } = 1;

    public Reaction Hit { get; init; } = Reaction.None;

    /// <summary>Reaction to the hit that destroys the piece, if it differs from other hits.</summary>
    public Reaction? FinalHit { get; init; }

    public Reaction Destroyed { get; init; } = Reaction.None;

    /// <summary>Replaces <see cref="Destroyed"/> when the piece flies to a goal.</summary>
    public Reaction? Collected { get; init; }

    /// <summary>Reaction when the piece is created. The default is meant for special pieces.</summary>
    public Reaction Made { get; init; } = new("MergeParticle", "make_special") { Follows = true };

    /// <summary>In matches of four and more, the piece slides to the center of the match instead of bursting.</summary>
    public bool Gathers { get; init; }

    /// <summary>The piece swells and gleams from time to time while the player thinks.</summary>
    public bool Gleams { get; init; }

    /// <summary>Picture of a glow that covers the piece while it slides to the center of a match.</summary>
    public LookPart? Glow { get; init; }

    /// <summary>The piece rocks when it lands, instead of bouncing.</summary>
    public bool Rocks { get; init; }

    public GoalFlight Flight { get; init; } = GoalFlight.Grow;

    /// <summary>Color of the score that appears over the piece.</summary>
    public Color ScoreColor { get; init; } = Color.White;

    /// <summary>The score has the color of the fruit instead of <see cref="ScoreColor"/>.</summary>
    public bool ScoresInFruitColor { get; init; }

    /// <summary>The piece connects to neighbors of its kind, which are redrawn with it.</summary>
    public bool ChangesNeighbors { get; init; }

    /// <summary>Template of the view. Kinds with special behavior have their own view class.</summary>
    public Template View { get; private init; } = Plain;

    /// <summary>Returns the same look with another view class.</summary>
    public PieceLook WithView<T>() where T : CustomEntityView, new() => this with { View = TemplateOf<T>() };

    private static Template TemplateOf<T>() where T : CustomEntityView, new() => new(typeof(T).Name, () =>
    {
        var view = new T();
        return new(typeof(T).Name, view.Sorting, view);
    });
}
