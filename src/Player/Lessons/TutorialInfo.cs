using System.Numerics;
using System.Text.Json.Serialization;

namespace Custom;

/// <summary>Where the words stand, from the middle of the screen.</summary>
public enum TextPos { MIDDLE, TOP_FAR, TOP_MIDDLE, TOP_CLOSE, BOTTOM_FAR, BOTTOM_MIDDLE, BOTTOM_CLOSE }

/// <summary>What ends a step.</summary>
public enum TutorialTrigger { CLICK_CONTINUE, SWAP, USE_BOOSTER, CLICK_BOOSTER, SWITCH_READY, CLICK_SKIP }

/// <summary>How the hand or the arrow moves.</summary>
public enum TutoAnimType { HandMoveUp, HandMoveDown, HandMoveLeft, HandMoveRight, HandClick, ArrowMoveUp, ArrowMoveDown, None }

/// <summary>What the player may do where the darkness is open.</summary>
public enum MaskType { None, Interactable, NotInteractable }

/// <summary>A step of a lesson: what it says, what it lights up, and what it waits for.</summary>
public sealed record TutorialInfo
{
    private readonly TutorialTrigger? _continueTrigger;

    /// <summary>May hold tags.</summary>
    public string Description { get; init; } = "";

    public TextPos TextPos { get; init; }

    /// <summary>Where it isn't told, the player has to do what he is shown.</summary>
    public TutorialTrigger ContinueTrigger
    {
        get => _continueTrigger ?? Demand switch
        {
            (_, not null) => TutorialTrigger.SWAP,
            (_, null) => TutorialTrigger.USE_BOOSTER,
            null => AsksForBooster ? TutorialTrigger.CLICK_BOOSTER : TutorialTrigger.CLICK_CONTINUE,
        };
        init => _continueTrigger = value;
    }

    public TutoAnimType AnimType { get; init; } = TutoAnimType.None;

    /// <summary>Where the hand begins, unless it points at a booster.</summary>
    public Cell AnimPosition { get; init; }

    public BoosterType AnimBoosterType { get; init; }

    /// <summary>Where it points that is neither a cell nor a booster: a place in the world, which only code can know.</summary>
    [JsonIgnore]
    public Vector2? AnimRootPos { get; set; }

    public MaskType BoardMaskType { get; init; }

    [JsonConverter(typeof(CellsConverter))]
    public IReadOnlyList<Cell> BoardMaskCoordinates { get; init; } = [];

    /// <summary>Lights what stands between cells, such as a wall.</summary>
    public TileSideMaskInfo? SideMask { get; init; }

    public IReadOnlyList<BoosterMask> BoosterMasks { get; init => field = [.. value.Where(booster => booster.MaskType != MaskType.None)]; } = [];

    /// <summary>The goals are lit.</summary>
    public bool IsOnMissionMask { get; init; }

    /// <summary>Code takes part in the lesson: this is called when the step begins.</summary>
    [JsonIgnore]
    public Action? OnPhaseEnter { get; set; }

    /// <summary>Called when it has ended, or was skipped, but not when the player has left the lesson.</summary>
    [JsonIgnore]
    public Action? OnPhaseExit { get; set; }

    /// <summary>A click leads on, whatever else the player may do.</summary>
    public bool WaitsForClick => ContinueTrigger == TutorialTrigger.CLICK_CONTINUE || IsOnMissionMask;

    /// <summary>The same, and the click may be anywhere: none is the beginning of a move.</summary>
    public bool TakesAnyClick => WaitsForClick && Demand is not (_, not null);

    /// <summary>Choosing one that is lit ends it. Others can be chosen meanwhile.</summary>
    public bool AsksForBooster => BoosterMasks.Any(booster => booster.MaskType == MaskType.Interactable);

    /// <summary>The player can do something that ends it. Who wrote it may have forgotten that.</summary>
    /// <param name="type">Where it is shown. Before a level, its words always have a button.</param>
    public bool CanEnd(Tutorial.Type type) => WaitsForClick || type == Tutorial.Type.READY && Description.Length > 0 || ContinueTrigger switch
    {
        TutorialTrigger.CLICK_SKIP => Description.Length > 0, // the button stands on its words
        TutorialTrigger.SWAP => Demand is (_, not null),
        TutorialTrigger.USE_BOOSTER or TutorialTrigger.SWITCH_READY => Demand is not null,
        TutorialTrigger.CLICK_BOOSTER => AsksForBooster,
        _ => true, // it is passed over
    };

    /// <summary>What the player is to do on the board, as the hand shows it.</summary>
    public (Cell From, Cell? To)? Demand => BoardMaskType == MaskType.Interactable ? Gesture : null;

    /// <summary>What the hand shows: the cell to be touched, and that to which its piece is to be moved.</summary>
    public (Cell From, Cell? To)? Gesture => AnimBoosterType == BoosterType.NONE ? AnimType switch
    {
        TutoAnimType.HandMoveUp => (AnimPosition, AnimPosition with { Y = AnimPosition.Y + 1 }),
        TutoAnimType.HandMoveDown => (AnimPosition, AnimPosition with { Y = AnimPosition.Y - 1 }),
        TutoAnimType.HandMoveLeft => (AnimPosition, AnimPosition with { X = AnimPosition.X - 1 }),
        TutoAnimType.HandMoveRight => (AnimPosition, AnimPosition with { X = AnimPosition.X + 1 }),
        TutoAnimType.HandClick => (AnimPosition, null),
        _ => null,
    } : null;
}

/// <summary>Cells are lit, but half a cell aside.</summary>
public sealed record TileSideMaskInfo(TileSide Side, [property: JsonConverter(typeof(CellsConverter))] IReadOnlyList<Cell> MaskedTileCoords);

public enum TileSide { Up, Right, Down, Left }

/// <summary>The button of a booster is lit.</summary>
public sealed record BoosterMask(MaskType MaskType, BoosterType BoosterType);
