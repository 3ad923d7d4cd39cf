namespace Dovudaz;

// Settings that only store data.

/// <summary>How often new pieces fall into matches, by remaining moves. Only kept for level files; play doesn't use it.</summary>
public class CascadingGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<CascadingOptionParameter>(GlobalSettingIndex.CASCADING, initializer, new() { Options = [] });

/// <summary>Initial countdown of time bombs.</summary>
public class TimeBombGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<TimeBombGlobalSettingParameter>(GlobalSettingIndex.TIME_BOMB, initializer, new());

/// <summary>Difficulty that the level designer intended.</summary>
public class DifficultyGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<DifficultyParameter>(GlobalSettingIndex.DIFFICULTY, initializer, new())
{
    public float ExpectedFailCount
    {
        get => Parameter.ExpectedFailCount;
        set => Parameter.ExpectedFailCount = value;
    }
}

/// <summary>The entity that the level's spreaders throw.</summary>
public class SpreaderGlobalSetting(IGameInitializer initializer) : GlobalSettingWithParameter<EntityParameter>(
    GlobalSettingIndex.PIECE_SPREADER, initializer, new() { Entity = initializer.SpreaderEntities is [var first, ..] ? first.Entity : null })
{
    public IReadOnlyList<CreatorDetail> SpreaderEntities => Initializer.SpreaderEntities;
}

/// <summary>Number of tiles by which the region of reverse gravity grows when a piece extends it.</summary>
public class ReverseGravityGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<ReverseGravityGlobalSettingParameter>(GlobalSettingIndex.REVERSE_GRAVITY, initializer, new());
