using System.Globalization;

namespace Data;

/// <summary>Group of levels, divided into episodes.</summary>
public sealed class Theme() : ContextHolder<Theme.Record>(nameof(Theme))
{
    public IReadOnlyList<Level> Levels => GetAll<Level>("levels");

    public IReadOnlyList<Episode> Episodes => GetAll<Episode>("episodes");

    public Root? Root { get; private set; }

    /// <summary>Position among all themes, from 0.</summary>
    public int Index { get; set; }

    /// <summary>Number of levels in all previous themes.</summary>
    public int BaseIndex { get; private set; }

    /// <summary>Number of episodes in all previous themes.</summary>
    public int BaseBossIndex { get; private set; }

    public int LevelCount => Levels.Count;

    public Theme? Next => Root?.Themes.ElementAtOrDefault(Index + 1);

    public bool Cleared => Levels.All(level => level.Context.Cleared);

    /// <summary>Number of levels before the first one that isn't won.</summary>
    public int ClearedLevelCount => Levels.TakeWhile(level => level.Context.Cleared).Count();

    public int TotalScore => Levels.Sum(level => level.Context.Score);

    public int StarCount => Levels.Sum(level => level.Context.Grade);

    /// <summary>The first level opens with the theme, and any other one when the level before it is won.</summary>
    public bool IsOpendLevel(Level level) =>
        Context.IsOpened && (level.Index == 0 || (level.Index > 0 && Levels[level.Index - 1].Context.Cleared));

    public void Initialize(int index, int baseIndex, int baseBossIndex, Root root)
    {
        Index = index;
        BaseIndex = baseIndex;
        BaseBossIndex = baseBossIndex;
        Root = root;
        if (index == 0)
        {
            Context.IsOpened = true;
            SaveContext();
        }

        var levels = Levels;
        foreach (var (position, level) in levels.Index()) level.Initialize(position, this);
        var start = 0;
        foreach (var episode in Episodes)
        {
            episode.Levels = [.. levels.Skip(start).Take(episode.Count)];
            start += episode.Count;
        }
    }

    /// <summary>The player's progress.</summary>
    public sealed class Record
    {
        public bool GainedReward { get; set; }
        public bool IsOpened { get; set; }
        public bool GainedRewardHalfStarCount { get; set; }
        public bool GainedRewardFullStarCount { get; set; }
    }
}

/// <summary>Consecutive levels of a theme.</summary>
public sealed class Episode() : ContextHolder<Episode.Record>(nameof(Episode))
{
    /// <summary>Empty until the theme is initialized.</summary>
    public IReadOnlyList<Level> Levels { get; internal set; } = [];

    /// <summary>Number of levels; 0 if the stored text isn't a number.</summary>
    public int Count => int.TryParse(Get<string>("count"), CultureInfo.InvariantCulture, out var count) ? count : 0;

    /// <inheritdoc cref="Theme.Record"/>
    public sealed class Record
    {
        public bool GainedReward { get; set; }
        public bool IsOpened { get; set; }
    }
}
