namespace Dovudaz;

// Settings that only store data.

/// <summary>How often new pieces fall into matches, by remaining moves. Only kept for level files; play doesn't use it.</summary>
public class CascadingGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<CascadingOptionParameter>(GlobalSettingIndex.CASCADING, initializer, new() { Options = [] });

/// <summary>Initial countdown, in turns, of time bombs that are created during play.</summary>
public class TimeBombGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<TimeBombGlobalSettingParameter>(GlobalSettingIndex.TIME_BOMB, initializer, new());

/// <summary>Difficulty that the level designer intended: hard or very hard, and how many times players are expected to lose.</summary>
public class DifficultyGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<DifficultyParameter>(GlobalSettingIndex.DIFFICULTY, initializer, new())
{
    public float ExpectedFailCount
    {
        get => Parameter.ExpectedFailCount;
        set => Parameter.ExpectedFailCount = value;
    }
}

/// <summary>The entity that every <see cref="PermanentPieceSpreader"/> of the level throws.</summary>
public class SpreaderGlobalSetting(IGameInitializer initializer) : GlobalSettingWithParameter<EntityParameter>(
    GlobalSettingIndex.PIECE_SPREADER, initializer, new() { Entity = initializer.SpreaderEntities is [var first, ..] ? first.Entity : null })
{
    public IReadOnlyList<CreatorDetail> SpreaderEntities => Initializer.SpreaderEntities;
}

/// <summary>Number of rows by which the region of reverse gravity rises when a piece extends it.</summary>
public class ReverseGravityGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<ReverseGravityGlobalSettingParameter>(GlobalSettingIndex.REVERSE_GRAVITY, initializer, new());
