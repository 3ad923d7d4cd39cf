/*
 * Holds options such as scores, difficulty, spawning, cascades, bosses and boosters. The classes
 * carry data and add no hooks of their own, so the inherited Clone shares their lists and entities
 * with the original.
 */
namespace Dovudaz;

/// <summary>How often a color appears among new pieces.</summary>
public enum NormalPieceColorPriority
{
    /// <summary>
    /// A value that nothing has set is NONE, because an enum starts at 0.
    /// </summary>
    NONE = 0,
    LOW = 1,
    HIGH = 2,
}

public sealed class NormalPieceGlobalSettingParameter : Parameter
{
    public List<NormalPieceColorPriority>? ColorPriorities { get; set; }
}

public sealed class ScoreParameter : Parameter
{
    /// <summary>Scores needed for one star, two stars and so on.</summary>
    public List<int>? Scores { get; set; }

    public bool IsAuto { get; set; }
}

public sealed class SpawnConditionParameter : Parameter
{
    public int MinCount { get; set; }

    public int MaxCount { get; set; }

    public int GenerateInterval { get; set; }

    public int SpawnCountPerTurn { get; set; }

    public Entity? CreatorEntity { get; set; }

    /// <summary>
    /// Starts at 1, unlike the counts above, which start at 0 when nothing sets them.
    /// </summary>
    public float MaxRate { get; set; } = 1;

    public float SpawnProbability { get; set; } = 1;
}

public sealed class DifficultyParameter : Parameter
{
    public bool Hard { get; set; }

    public bool VeryHard { get; set; }

    public float ExpectedFailCount { get; set; }

    public bool IsTutorial { get; set; }
}

/// <summary>
/// TimeBombPiece copies CreationTimeCount into a bomb created during play, replacing the count
/// given to its constructor.
/// </summary>
public sealed class TimeBombGlobalSettingParameter : Parameter
{
    public int CreationTimeCount { get; set; }
}

public sealed class ReverseGravityGlobalSettingParameter : Parameter
{
    public int FillLength { get; set; } = 1;
}

public sealed class CascadingOptionParameter : Parameter
{
    /// <summary>
    /// Clones share the list and its options, so an edit to an option through one copy shows in the
    /// other.
    /// </summary>
    public List<CascadingOption>? Options { get; set; }
}

public sealed class CascadingOption
{
    public int StartMove { get; set; }

    public int EndMove { get; set; }

    public int Rate { get; set; }
}

public sealed class BossGlobalSettingParameter : Parameter
{
    public int Health { get; set; }

    public bool SpawnEvenIfNotInMission { get; set; }

    public Direction SpawnDirection { get; set; }

    public int AbilityInterval { get; set; }

    public int AbilityTargetTileCount { get; set; }

    /// <summary>Position in <see cref="IGameInitializer.BossAttackEntities"/>, not an <see cref="EntityIndex"/>.</summary>
    public int AttackEntityIndex { get; set; }

    public int MaxAttackEntityOnScreen { get; set; }

    public int MoveTiles { get; set; }

    public int MoveInterval { get; set; }

    public int DirectionChangeProbability { get; set; }
}

public sealed class BoosterGlobalSettingParameter : Parameter
{
    public BoosterGlobalSettingIndex? Index { get; set; }

    public bool UseCustomSetting { get; set; }

    public Mission? BoosterMission { get; set; }

    public List<Entity>? CreateBoosters { get; set; }
}

/// <summary>
/// As a record, it compares by Value: two separate objects with the same number are equal.
/// </summary>
public sealed record BoosterGlobalSettingIndex(int Value);
