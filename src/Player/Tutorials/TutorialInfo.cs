using System.Numerics;
using System.Text.Json.Serialization;

namespace Custom;

/// <summary>Position of the text, relative to the middle of the screen.</summary>
public enum TextPos { MIDDLE, TOP_FAR, TOP_MIDDLE, TOP_CLOSE, BOTTOM_FAR, BOTTOM_MIDDLE, BOTTOM_CLOSE }

/// <summary>The player's action that ends a step of a tutorial.</summary>
public enum TutorialTrigger { CLICK_CONTINUE, SWAP, USE_BOOSTER, CLICK_BOOSTER, SWITCH_READY, CLICK_SKIP }

public enum TutoAnimType { HandMoveUp, HandMoveDown, HandMoveLeft, HandMoveRight, HandClick, ArrowMoveUp, ArrowMoveDown, None }

/// <summary>Whether an area is highlighted, and whether the player can use it.</summary>
public enum MaskType { None, Interactable, NotInteractable }

/// <summary>A step of a tutorial: its text, what it highlights, and what ends it.</summary>
public sealed record TutorialInfo
{
    private readonly TutorialTrigger? _continueTrigger;

    /// <summary>Text of the step, which may contain formatting tags.</summary>
    public string Description { get; init; } = "";

    public TextPos TextPos { get; init; }

    /// <summary>Action that ends the step. By default, this is the one that the step shows to the player.</summary>
    public TutorialTrigger ContinueTrigger
    {
        get => _continueTrigger ?? RequiredMove switch
        {
            (_, not null) => TutorialTrigger.SWAP,
            (_, null) => TutorialTrigger.USE_BOOSTER,
            null => AsksForBooster ? TutorialTrigger.CLICK_BOOSTER : TutorialTrigger.CLICK_CONTINUE,
        };
        init => _continueTrigger = value;
    }

    public TutoAnimType AnimType { get; init; } = TutoAnimType.None;

    /// <summary>Cell where the animated hand starts, unless it points at a booster.</summary>
    public Cell AnimPosition { get; init; }

    public BoosterType AnimBoosterType { get; init; }

    /// <summary>World position that the hand points at, if it is neither a cell nor a booster. Can only be set by code.</summary>
    [JsonIgnore]
    public Vector2? AnimRootPos { get; set; }

    public MaskType BoardMaskType { get; init; }

    [JsonConverter(typeof(CellsConverter))]
    public IReadOnlyList<Cell> BoardMaskCoordinates { get; init; } = [];

    /// <summary>Highlights the borders between cells, for example to show a wall.</summary>
    public TileSideMaskInfo? SideMask { get; init; }

    public IReadOnlyList<BoosterMask> BoosterMasks { get; init => field = [.. value.Where(booster => booster.MaskType != MaskType.None)]; } = [];

    /// <summary>The level's goals are highlighted.</summary>
    public bool IsOnMissionMask { get; init; }

    [JsonIgnore]
    public Action? OnPhaseEnter { get; set; }

    /// <summary>Called when the step is completed or skipped, but not when the player leaves the tutorial.</summary>
    [JsonIgnore]
    public Action? OnPhaseExit { get; set; }

    /// <summary>A click ends the step, whatever else the player can do.</summary>
    public bool WaitsForClick => ContinueTrigger == TutorialTrigger.CLICK_CONTINUE || IsOnMissionMask;

    /// <summary>A click anywhere ends the step, because it can't be the start of a move.</summary>
    public bool TakesAnyClick => WaitsForClick && RequiredMove is not (_, not null);

    /// <summary>Choosing a highlighted booster ends the step. The player can choose other boosters before that.</summary>
    public bool AsksForBooster => BoosterMasks.Any(booster => booster.MaskType == MaskType.Interactable);

    /// <summary>Whether the player is able to end the step. False for mistakes in the tutorial, such as a missing move.</summary>
    /// <param name="type">Where the step is shown. Before a level, texts always have a button.</param>
    public bool CanEnd(Tutorial.Type type) => WaitsForClick || type == Tutorial.Type.READY && Description.Length > 0 || ContinueTrigger switch
    {
        TutorialTrigger.CLICK_SKIP => Description.Length > 0, // the skip button is only shown with a text
        TutorialTrigger.SWAP => RequiredMove is (_, not null),
        TutorialTrigger.USE_BOOSTER or TutorialTrigger.SWITCH_READY => RequiredMove is not null,
        TutorialTrigger.CLICK_BOOSTER => AsksForBooster,
        _ => true, // steps with an unknown trigger are skipped
    };

    /// <summary>The move that the player has to make on the board. Null if there is none.</summary>
    public (Cell From, Cell? To)? RequiredMove => BoardMaskType == MaskType.Interactable ? ShownMove : null;

    /// <summary>The move that the hand shows: the cell to touch, and the neighbor to drag its piece to, or null for a click.</summary>
    public (Cell From, Cell? To)? ShownMove => AnimBoosterType == BoosterType.NONE ? AnimType switch
    {
        TutoAnimType.HandMoveUp => (AnimPosition, AnimPosition with { Y = AnimPosition.Y + 1 }),
        TutoAnimType.HandMoveDown => (AnimPosition, AnimPosition with { Y = AnimPosition.Y - 1 }),
        TutoAnimType.HandMoveLeft => (AnimPosition, AnimPosition with { X = AnimPosition.X - 1 }),
        TutoAnimType.HandMoveRight => (AnimPosition, AnimPosition with { X = AnimPosition.X + 1 }),
        TutoAnimType.HandClick => (AnimPosition, null),
        _ => null,
    } : null;
}

/// <summary>Highlights cells, shifted by half a cell to one side.</summary>
public sealed record TileSideMaskInfo(TileSide Side, [property: JsonConverter(typeof(CellsConverter))] IReadOnlyList<Cell> MaskedTileCoords);

public enum TileSide { Up, Right, Down, Left }

/// <summary>Highlights the button of a booster.</summary>
public sealed record BoosterMask(MaskType MaskType, BoosterType BoosterType);
