using System.Globalization;

namespace Data;

/// <summary>Levels that belong together, divided into episodes.</summary>
public sealed class Theme() : ContextHolder<Theme.Record>(nameof(Theme))
{
    public IReadOnlyList<Level> Levels => GetAll<Level>("levels");

    public IReadOnlyList<Episode> Episodes => GetAll<Episode>("episodes");

    public Root? Root { get; private set; }

    /// <summary>Among all themes, from 0.</summary>
    public int Index { get; set; }

    /// <summary>The number of levels in all themes before.</summary>
    public int BaseIndex { get; private set; }

    /// <summary>The same of episodes.</summary>
    public int BaseBossIndex { get; private set; }

    public int LevelCount => Levels.Count;

    public Theme? Next => Root?.Themes.ElementAtOrDefault(Index + 1);

    public bool Cleared => Levels.All(level => level.Context.Cleared);

    /// <summary>Up to the first level that isn't won.</summary>
    public int ClearedLevelCount => Levels.TakeWhile(level => level.Context.Cleared).Count();

    public int TotalScore => Levels.Sum(level => level.Context.Score);

    public int StarCount => Levels.Sum(level => level.Context.Grade);

    /// <summary>The first one is open together with the theme, any other when the one before is won.</summary>
    public bool IsOpendLevel(Level level) =>
        Context.IsOpened && (level.Index == 0 || (level.Index > 0 && Levels[level.Index - 1].Context.Cleared));

    public void Initialize(int index, int baseIndex, int baseBossIndex, Root root)
    {
        (Index, BaseIndex, BaseBossIndex, Root) = (index, baseIndex, baseBossIndex, root);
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

    /// <summary>What the player has of it.</summary>
    public sealed class Record
    {
        public bool GainedReward { get; set; }
        public bool IsOpened { get; set; }
        public bool GainedRewardHalfStarCount { get; set; }
        public bool GainedRewardFullStarCount { get; set; }
    }
}

/// <summary>A stretch of levels within a theme.</summary>
public sealed class Episode() : ContextHolder<Episode.Record>(nameof(Episode))
{
    /// <summary>Known when the theme is linked.</summary>
    public IReadOnlyList<Level> Levels { get; internal set; } = [];

    /// <summary>Of its levels. What is no number counts as none.</summary>
    public int Count => int.TryParse(Get<string>("count"), CultureInfo.InvariantCulture, out var count) ? count : 0;

    /// <inheritdoc cref="Theme.Record"/>
    public sealed class Record
    {
        public bool GainedReward { get; set; }
        public bool IsOpened { get; set; }
    }
}
