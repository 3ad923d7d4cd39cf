using VelModule.Core;

namespace Custom;

/// <summary>
/// The scrolling map of all levels. Only the episodes near the visible area exist as objects, which are reused for other episodes while the player scrolls.
/// </summary>
public sealed class LevelEpisodeView : Part
{
    // The following lengths are in interface units.
    private const float BarHeight = 164; // height of the bar that covers the lower end of the map; it must not hide any stars
    private const float Overlap = 2; // how far two lands overlap, so that there is no gap between them
    private const float SkyHeight = 590; // height of the sky above the last land
    private const float CloudHeight = 180; // height of the clouds above an episode
    private const float PreloadDistance = 3000; // pictures of episodes nearer than this are loaded in advance
    private const float FastScroll = 70; // distance per frame; faster scrolling shows a plain color until the pictures are loaded
    private const float ArrowSpeed = 1800; // distance per second while an arrow key scrolls the map
    private const float StarSeconds = 0.8f; // pause before the mascot leaves a won level
    private const float MoveSeconds = 0.5f; // duration of the mascot's way to the next level
    private const float JourneySeconds = 1.8f; // duration of the way across the clouds to a new land
    private const float CelebrationSeconds = 0.9f; // pause to celebrate a new land
    private const float Preview = 0.4f; // share of the screen by which the map first scrolls past the next level, to show the new land

    private readonly Scroll _scroll = new(-Vector2.UnitY);
    private readonly LevelEpisode[] _episodes;
    private readonly LevelCharacter _character = new();
    private readonly Thing _sky = new("Sky", SkyBox(0), Image.Of(Color.Parse("#BFE6FA")));
    private ThemeInfo _theme = ThemeInfo.Current;
    private int _cleared;
    private float _shownOffset;

    /// <param name="clicked">Called with the level when the player clicks a level that is open.</param>
    public LevelEpisodeView(Action<int> clicked) : base("Map", Box.Fill(), new ScreenFitter(isWide: true))
    {
        _episodes = [new(clicked), new(clicked), new(clicked)];
        Add(_scroll);
        // Land below the first level. It is visible beside the bar, and when the player scrolls beyond the start.
        var below = new LandHalf(y: BarHeight + Overlap - Land.HalfHeight);
        below.Show("bg_03_02", "village");
        Thing.Add(below);
        Thing.Add(_sky);
        foreach (var episode in _episodes) Thing.Add(episode);
        Thing.Add(_character);
    }

    /// <summary>The number of levels has changed since the map was built.</summary>
    public bool IsOutdated => _theme.MaxLevel != ThemeInfo.Current.MaxLevel;

    /// <summary>Direction to the next level: 1 if it is above the visible area, -1 if below, 0 if visible.</summary>
    public int DirectionToNextLevel
    {
        get
        {
            var place = _character.Thing.Box!.Offset.Y - _scroll.Offset;
            return place > Height ? 1 : place < BarHeight ? -1 : 0;
        }
    }

    private float Height => Thing.Box!.Size.Y;

    private LevelEpisode? EpisodeOf(int level) =>
        Array.Find(_episodes, shown => shown.Episode is { } episode && episode == _theme.GetDrawInfoFromLevelIndex(level));

    /// <summary>Distance from the start of the road to the lower edge of an episode.</summary>
    /// <param name="index">Index of the episode, from 0.</param>
    public float GetEpisodeY(int index) => _theme.DrawInfos.Take(index).Sum(Land.HeightOf);

    /// <summary>Center of a level's button, from the lower left corner of the road.</summary>
    public Vector2 GetLevelButtonLocalPosition(int level)
    {
        var episode = _theme.GetDrawInfoFromLevelIndex(level) ?? throw new ArgumentOutOfRangeException(nameof(level), level, "There is no such level.");
        return Land.PlaceOf(episode.GetLevelIndexInTheme(level)) + new Vector2(0, GetEpisodeY(episode.ZeroBasedIndex));
    }

    /// <summary>Null while the level is far from the visible area.</summary>
    public LevelButton? GetLevelButton(int level) => EpisodeOf(level)?.ButtonOf(level);

    /// <summary>Jumps to the next level, or to the last one if all are won.</summary>
    /// <param name="cleared">The highest level that the player has won.</param>
    public void SetupCurrentLevelImmediately(int cleared)
    {
        _cleared = cleared;
        UpdateRoad();
        var level = Math.Min(cleared + 1, _theme.MaxLevel);
        _scroll.JumpTo(GetContentY(level));
        _character.Thing.Box!.Offset = PlaceOfCharacter(level);
        foreach (var episode in _episodes) episode.Clear();
        ShowNearEpisodes(isScrollingFast: false);
    }

    /// <summary>Animates the way to the next level: the won stars fly in, the next level opens, and the mascot hops there.</summary>
    public async Task Advance()
    {
        var won = ++_cleared;
        GetLevelButton(won)?.AnimateFirstClear().Forget();
        await Wait.Seconds(StarSeconds);
        if (won != _cleared || won >= _theme.MaxLevel) return; // the player may have loaded another saved game during the animation
        var isNewLand = _theme.IsLastOfEpisode(won);
        if (isNewLand) await Thing.Run(_scroll.Offset, GetContentY(won + 1) + Preview * Height, JourneySeconds, _scroll.JumpTo).With(Ease.InOutSine);
        var scroll = Thing.Run(_scroll.Offset, GetContentY(won + 1), MoveSeconds, _scroll.JumpTo);
        await Task.WhenAll(
            scroll.Ended,
            GetLevelButton(won + 1)?.AnimateUnlock() ?? Task.CompletedTask,
            _character.MoveCharacterToLevel(PlaceOfCharacter(won + 1), MoveSeconds));
        if (won != _cleared) SetupCurrentLevelImmediately(_cleared); // another saved game was loaded, and the animation has moved away from its next level
        else if (isNewLand)
        {
            EpisodeOf(won)?.CelebrateNext();
            await Wait.Seconds(CelebrationSeconds);
        }
    }

    /// <summary>Scrolls to a level. From far away, jumps close to it first.</summary>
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
        ShowNearEpisodes(Math.Abs(_scroll.Offset - _shownOffset) > FastScroll);
        _shownOffset = _scroll.Offset;
    }

    private static Box SkyBox(float y) => Box.Bottom(8 * Canvas.Width, 4 * SkyHeight, y: y);

    private void UpdateRoad()
    {
        _theme = ThemeInfo.Current;
        var end = BarHeight + GetEpisodeY(_theme.DrawInfos.Count);
        _scroll.Length = end + SkyHeight;
        _sky.Box!.Offset = SkyBox(end).Offset;
    }

    // Scroll offset at which the level's button is a third of the screen above the lower edge.
    private float GetContentY(int level) => BarHeight + GetLevelButtonLocalPosition(level).Y - Height / 3;

    private Vector2 PlaceOfCharacter(int level) => GetLevelButtonLocalPosition(level) + new Vector2(-Canvas.Width / 2, BarHeight + 4);

    private void Move(float distance)
    {
        var visibleDistance = Math.Clamp(distance, -Height, Height);
        _scroll.JumpTo(_scroll.Offset + distance - visibleDistance);
        _scroll.Move(visibleDistance);
    }

    private void ShowNearEpisodes(bool isScrollingFast)
    {
        var bottom = BarHeight;
        foreach (var episode in _theme.DrawInfos)
        {
            var top = bottom + Land.HeightOf(episode);
            var distance = Math.Max(bottom - _scroll.Offset - Height, _scroll.Offset - top - CloudHeight);
            if (distance < 0) Show(episode, bottom, isScrollingFast);
            else if (distance < PreloadDistance) Land.Of(episode).Preload();
            bottom = top;
        }
    }

    private void Show(ThemeDrawInfo episode, float bottom, bool isScrollingFast)
    {
        var shown = _episodes[episode.ZeroBasedIndex % _episodes.Length];
        if (shown.Episode != episode)
        {
            shown.InitEpisode(episode, _theme.DrawInfos.ElementAtOrDefault(episode.ZeroBasedIndex + 1), _cleared);
            shown.Thing.Box!.Offset = new(0, bottom + Land.HalfHeight);
        }
        shown.ShowLand(isScrollingFast);
    }
}
