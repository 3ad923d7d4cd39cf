using System.Text.Json.Serialization;

namespace Dovudaz;

/// <summary>How often a colour comes.</summary>
public enum NormalPieceColorPriority
{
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
    /// <summary>The score for one star, for two and so on.</summary>
    [JsonPropertyName("scores")]
    public List<int>? Scores { get; set; }

    [JsonPropertyName("isAuto")]
    public bool IsAuto { get; set; }
}

public sealed class SpawnConditionParameter : Parameter
{
    [JsonPropertyName("minCount")]
    public int MinCount { get; set; }

    [JsonPropertyName("maxCount")]
    public int MaxCount { get; set; }

    [JsonPropertyName("generateInterval")]
    public int GenerateInterval { get; set; }

    [JsonPropertyName("spawnCountPerTurn")]
    public int SpawnCountPerTurn { get; set; }

    [JsonPropertyName("creatorEntity")]
    public Entity? CreatorEntity { get; set; }

    [JsonPropertyName("maxRate")]
    public float MaxRate { get; set; } = 1;

    [JsonPropertyName("spawnProbability")]
    public float SpawnProbability { get; set; } = 1;
}

public sealed class DifficultyParameter : Parameter
{
    public bool Hard { get; set; }

    public bool VeryHard { get; set; }

    public float ExpectedFailCount { get; set; }

    public bool IsTutorial { get; set; }
}

public sealed class TimeBombGlobalSettingParameter : Parameter
{
    [JsonPropertyName("creationTimeCount")]
    public int CreationTimeCount { get; set; }
}

public sealed class ReverseGravityGlobalSettingParameter : Parameter
{
    [JsonPropertyName("fillLength")]
    public int FillLength { get; set; } = 1;
}

public sealed class CascadingOptionParameter : Parameter
{
    [JsonPropertyName("options")]
    public List<CascadingOption>? Options { get; set; }
}

public sealed class CascadingOption
{
    [JsonPropertyName("startMove")]
    public int StartMove { get; set; }

    [JsonPropertyName("endMove")]
    public int EndMove { get; set; }

    [JsonPropertyName("rate")]
    public int Rate { get; set; }
}

public sealed class BossGlobalSettingParameter : Parameter
{
    [JsonPropertyName("health")]
    public int Health { get; set; }

    [JsonPropertyName("spawnEvenIfNotInMission")]
    public bool SpawnEvenIfNotInMission { get; set; }

    [JsonPropertyName("spawnDirection")]
    public Direction SpawnDirection { get; set; }

    [JsonPropertyName("abilityInterval")]
    public int AbilityInterval { get; set; }

    [JsonPropertyName("abilityTargetTileCount")]
    public int AbilityTargetTileCount { get; set; }

    [JsonPropertyName("attackEntityIndex")]
    public int AttackEntityIndex { get; set; }

    [JsonPropertyName("maxAttackEntityOnScreen")]
    public int MaxAttackEntityOnScreen { get; set; }

    [JsonPropertyName("moveTiles")]
    public int MoveTiles { get; set; }

    [JsonPropertyName("moveInterval")]
    public int MoveInterval { get; set; }

    [JsonPropertyName("directionChangeProbability")]
    public int DirectionChangeProbability { get; set; }
}

public sealed class BoosterGlobalSettingParameter : Parameter
{
    [JsonPropertyName("index")]
    public BoosterGlobalSettingIndex? Index { get; set; }

    [JsonPropertyName("useCustomSetting")]
    public bool UseCustomSetting { get; set; }

    [JsonPropertyName("boosterMission")]
    public Mission? BoosterMission { get; set; }

    [JsonPropertyName("createBoosters")]
    public List<Entity>? CreateBoosters { get; set; }
}

public sealed record BoosterGlobalSettingIndex(int Value);
