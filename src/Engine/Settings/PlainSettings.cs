namespace Dovudaz;

// Settings that are only looked up.

/// <summary>How often new pieces fall into matches, by the moves that are left. Level files keep it.</summary>
public class CascadingGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<CascadingOptionParameter>(GlobalSettingIndex.CASCADING, initializer, new() { Options = [] });

/// <summary>The count with which time bombs come into play.</summary>
public class TimeBombGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<TimeBombGlobalSettingParameter>(GlobalSettingIndex.TIME_BOMB, initializer, new());

/// <summary>How hard the level was meant to be.</summary>
public class DifficultyGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<DifficultyParameter>(GlobalSettingIndex.DIFFICULTY, initializer, new())
{
    public float ExpectedFailCount
    {
        get => Parameter.ExpectedFailCount;
        set => Parameter.ExpectedFailCount = value;
    }
}

/// <summary>What the level's spreaders throw.</summary>
public class SpreaderGlobalSetting(IGameInitializer initializer) : GlobalSettingWithParameter<EntityParameter>(
    GlobalSettingIndex.PIECE_SPREADER, initializer, new() { Entity = initializer.SpreaderEntities is [var first, ..] ? first.Entity : null })
{
    public IReadOnlyList<CreatorDetail> SpreaderEntities => Initializer.SpreaderEntities;
}

/// <summary>By how many tiles the region of reverse gravity grows at a time.</summary>
public class ReverseGravityGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<ReverseGravityGlobalSettingParameter>(GlobalSettingIndex.REVERSE_GRAVITY, initializer, new());
