using VelModule.Core;

namespace Custom;

/// <summary>
/// The road of all levels, on which the player scrolls from land to land. Only the episodes near the part that is seen
/// exist; they show others as the player goes on.
/// </summary>
public sealed class LevelEpisodeView : Part
{
    // In canvas units.
    private const float Foot = 164; // what stands below the road hides this much of it, and may touch no star
    private const float Overlap = 2; // else the edges of two lands let the ground shine through
    private const float Sky = 590; // above the last land
    private const float Clouds = 180; // above an episode
    private const float Ahead = 3000; // pictures are brought before that
    private const float Haste = 70; // a frame
    private const float ArrowSpeed = 1800; // a second
    private const float StarSeconds = 0.8f; // until the mascot leaves a won level
    private const float MoveSeconds = 0.5f; // to the next one
    private const float JourneySeconds = 1.8f; // over the clouds to a new land
    private const float GreetSeconds = 0.9f;
    private const float Outlook = 0.4f; // of the screen: so much more of it is seen first

    private readonly Scroll _scroll = new(-Vector2.UnitY);
    private readonly LevelEpisode[] _episodes;
    private readonly LevelCharacter _character = new();
    private readonly Thing _sky = new("Sky", SkyBox(0), Image.Of(Color.Parse("#BFE6FA")));
    private ThemeInfo _theme = ThemeInfo.Current;
    private int _cleared;
    private float _shownOffset;

    /// <param name="clicked">Told the level of a button that is clicked and may be played.</param>
    public LevelEpisodeView(Action<int> clicked) : base("Map", Box.Fill(), new ScreenSize(isWide: true))
    {
        _episodes = [new(clicked), new(clicked), new(clicked)];
        Add(_scroll);
        var below = new LandHalf(y: Foot + Overlap - Land.HalfHeight); // beside the bar, and where the road gives at its start
        below.Show("bg_03_02", "village");
        Thing.Add(below);
        Thing.Add(_sky);
        foreach (var episode in _episodes) Thing.Add(episode);
        Thing.Add(_character);
    }

    /// <summary>The game has got more levels since the road was laid.</summary>
    public bool IsOutdated => _theme.MaxLevel != ThemeInfo.Current.MaxLevel;

    /// <summary>To the level to play next: 1 if it lies above what is seen, -1 if below, 0 if it is seen.</summary>
    public int WayToNextLevel
    {
        get
        {
            var place = _character.Thing.Box!.Offset.Y - _scroll.Offset;
            return place > Height ? 1 : place < Foot ? -1 : 0;
        }
    }

    private float Height => Thing.Box!.Size.Y;

    private LevelEpisode? EpisodeOf(int level) =>
        Array.Find(_episodes, shown => shown.Episode is { } episode && episode == _theme.GetDrawInfoFromLevelIndex(level));

    /// <summary>From the start of the road to the lower edge of an episode.</summary>
    /// <param name="index">From 0.</param>
    public float GetEpisodeY(int index) => _theme.DrawInfos.Take(index).Sum(Land.HeightOf);

    /// <summary>The middle of a level's button, from the lower left of the road.</summary>
    public Vector2 GetLevelButtonLocalPosition(int level)
    {
        var episode = _theme.GetDrawInfoFromLevelIndex(level) ?? throw new ArgumentOutOfRangeException(nameof(level), level, "The road is shorter.");
        return Land.PlaceOf(episode.GetLevelIndexInTheme(level)) + new Vector2(0, GetEpisodeY(episode.ZeroBasedIndex));
    }

    /// <summary>The button of a level, while that is near.</summary>
    public LevelButton? GetLevelButton(int level) => EpisodeOf(level)?.ButtonOf(level);

    /// <summary>Shows at once where the player stands: on the first level that isn't won, or the last of all.</summary>
    /// <param name="cleared">The highest level that is won.</param>
    public void SetupCurrentLevelImmediately(int cleared)
    {
        _cleared = cleared;
        LayRoad();
        var level = Math.Min(cleared + 1, _theme.MaxLevel);
        _scroll.Stop(GetContentY(level));
        _character.Thing.Box!.Offset = PlaceOfCharacter(level);
        foreach (var episode in _episodes) episode.Clear();
        ShowNearEpisodes(isInHaste: false);
    }

    /// <summary>The level on which the player stands is won: its stars fly in, the next one opens, and the mascot hops there.</summary>
    public async Task Advance()
    {
        var won = ++_cleared;
        GetLevelButton(won)?.AnimateFirstClear().Forget();
        await Wait.Seconds(StarSeconds);
        if (won != _cleared || won >= _theme.MaxLevel) return; // the player may have chosen another game meanwhile
        var isNewLand = _theme.IsLastOfLand(won);
        if (isNewLand) await Thing.Run(_scroll.Offset, GetContentY(won + 1) + Outlook * Height, JourneySeconds, _scroll.Stop).With(Ease.InOutSine);
        var scroll = Thing.Run(_scroll.Offset, GetContentY(won + 1), MoveSeconds, _scroll.Stop);
        await Task.WhenAll(
            scroll.Ended,
            GetLevelButton(won + 1)?.AnimateUnlock() ?? Task.CompletedTask,
            _character.MoveCharacterToLevel(PlaceOfCharacter(won + 1), MoveSeconds));
        if (!isNewLand) return;
        EpisodeOf(won)?.GreetNext();
        await Wait.Seconds(GreetSeconds);
    }

    /// <summary>Scrolls there. From far away it arrives as from nearby.</summary>
    public void MoveContentToLevel(int level) => Move(GetContentY(level) - _scroll.Offset);

    protected override void OnUpdate()
    {
        if (Barriers.Current.AnyClosed) return;
        var input = World.Input;
        if (input.IsHeld(Key.Up)) _scroll.Move(ArrowSpeed * Clock.RealDelta);
        if (input.IsHeld(Key.Down)) _scroll.Move(-ArrowSpeed * Clock.RealDelta);
        if (input.WasPressed(Key.PageUp)) _scroll.Move(0.8f * Height);
        if (input.WasPressed(Key.PageDown)) _scroll.Move(-0.8f * Height);
        if (input.WasPressed(Key.Home)) Move(-_scroll.Offset);
        if (input.WasPressed(Key.End)) Move(_scroll.End - _scroll.Offset);
    }

    protected override void OnLateUpdate()
    {
        ShowNearEpisodes(Math.Abs(_scroll.Offset - _shownOffset) > Haste);
        _shownOffset = _scroll.Offset;
    }

    private static Box SkyBox(float y) => Box.Bottom(8 * Canvas.Width, 4 * Sky, y: y);

    private void LayRoad()
    {
        _theme = ThemeInfo.Current;
        var end = Foot + GetEpisodeY(_theme.DrawInfos.Count);
        _scroll.Length = end + Sky;
        _sky.Box!.Offset = SkyBox(end).Offset;
    }

    // The button stands a third of the screen above the lower edge.
    private float GetContentY(int level) => Foot + GetLevelButtonLocalPosition(level).Y - Height / 3;

    private Vector2 PlaceOfCharacter(int level) => GetLevelButtonLocalPosition(level) + new Vector2(-Canvas.Width / 2, Foot + 4);

    private void Move(float way)
    {
        var seen = Math.Clamp(way, -Height, Height);
        _scroll.Stop(_scroll.Offset + way - seen);
        _scroll.Move(seen);
    }

    private void ShowNearEpisodes(bool isInHaste)
    {
        var bottom = Foot;
        foreach (var episode in _theme.DrawInfos)
        {
            var top = bottom + Land.HeightOf(episode);
            var distance = Math.Max(bottom - _scroll.Offset - Height, _scroll.Offset - top - Clouds);
            if (distance < 0) Show(episode, bottom, isInHaste);
            else if (distance < Ahead) Land.Of(episode).Bring();
            bottom = top;
        }
    }

    private void Show(ThemeDrawInfo episode, float bottom, bool isInHaste)
    {
        var shown = _episodes[episode.ZeroBasedIndex % _episodes.Length];
        if (shown.Episode != episode)
        {
            shown.InitEpisode(episode, _theme.DrawInfos.ElementAtOrDefault(episode.ZeroBasedIndex + 1), _cleared);
            shown.Thing.Box!.Offset = new(0, bottom + Land.HalfHeight);
        }
        shown.ShowLand(isInHaste);
    }
}
