using VelModule.Core;

namespace Custom;

/// <summary>Plays a video in front of everything else. It doesn't count as watched if the player closes it early.</summary>
public sealed class VideoScreen : Part, IEscapeListener
{
    private const int Order = 11_000; // sorting order, in front of the screen lock
    private const float CurtainSeconds = 0.5f;
    private const float OpenCurtain = 320; // distance that each curtain slides to the side
    private const float BelowStage = 60; // extra length of the curtains, which hides the land below them

    private static readonly Color Background = Color.Parse("#1E1440"); // color beside the curtains

    private readonly TaskCompletionSource<bool> _ended = new();
    private readonly Dictionary<string, VideoActor> _actors = [];
    private readonly Video _video;
    private readonly Thing _stage;
    private readonly Label _countdown = new("", 40, GameText.OnBoard);
    private readonly Thing _leftCurtain = MakeCurtain("curtain_left", -190);
    private readonly Thing _rightCurtain = MakeCurtain("curtain_right", 190);
    private bool _isWatched;

    /// <param name="prize">Name of the reward's picture, shown beside the countdown; null for none.</param>
    public VideoScreen(Video video, string? prize = null) : base("Video", new Canvas { SortingLayer = "Front", Order = Order })
    {
        _video = video;
        _stage = new("Stage", new Box(Canvas.Width, Canvas.Height), new SortGroup(), new Image(video.Land) { TakesTouches = false });
        var countdown = new Thing("Countdown", Box.TopLeft(prize is null ? 112 : 164, 72, 44, 26), new Image("label_dark") { TakesTouches = false })
        {
            new Thing("Text", Box.Right(112, 64), _countdown),
        };
        if (prize is not null) countdown.Add(new Thing("Prize", Box.Left(60, 60, x: 14), new Image(prize) { Shape = ImageShape.Fitted, TakesTouches = false }));
        Add(
            new Thing("Dark", Box.Everywhere(), Image.Of(Background), new UIBlocker()),
            _stage,
            _leftCurtain,
            _rightCurtain,
            countdown,
            new Thing("Close", Box.TopRight(76, 80, 24, 22), new Image("button_red_round"), new CustomButton(End)));
    }

    /// <summary>Task that ends with the video. Its result is true if the player watched the whole video.</summary>
    public Task<bool> Ended => _ended.Task;

    public void OnEscape() => End();

    protected override void OnCreated() => EscapeButtonHandler.Instance.PushListener(this);

    protected override void OnEnabled() => Play().Forget();

    protected override void OnDestroyed() => _ended.TrySetResult(false);

    private static Thing MakeCurtain(string picture, float x) =>
        new(picture, new Box(380, Canvas.Height + BelowStage, x, -BelowStage / 2), new Image(picture) { TakesTouches = false });

    private async Task Play()
    {
        DrawCurtains(OpenCurtain).Forget();
        _ = Thing.Run(_video.Seconds, 0, _video.Seconds, left => _countdown.Write($"{MathF.Ceiling(left):0}")).With(Ease.Linear);
        var start = Clock.Now;
        foreach (var cue in _video.Cues)
        {
            await UntilTime(cue.Time);
            GetOrAddActor(cue.Actor).Do(cue);
        }
        await UntilTime(_video.Seconds);
        _isWatched = true; // from now on, the video counts as watched, even if the player closes it before the curtains have closed
        await DrawCurtains(-OpenCurtain);
        End();

        Task UntilTime(float seconds) => Wait.Seconds((float)(start + seconds - Clock.Now), WhileLive);
    }

    private async Task DrawCurtains(float outward)
    {
        _ = _leftCurtain.SlideBy(new(-outward, 0), CurtainSeconds);
        await _rightCurtain.SlideBy(new(outward, 0), CurtainSeconds);
    }

    private VideoActor GetOrAddActor(string name)
    {
        if (_actors.TryGetValue(name, out var actor)) return actor;
        _actors.Add(name, actor = new(name));
        _stage.Add(actor);
        return actor;
    }

    private void End()
    {
        if (_ended.Task.IsCompleted) return;
        EscapeButtonHandler.Instance.Remove(this);
        Thing.Destroy();
        _ended.SetResult(_isWatched);
    }
}
