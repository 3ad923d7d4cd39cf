using VelModule.Core;

namespace Custom;

/// <summary>A small theatre over everything else. Who leaves before the end has not seen the film.</summary>
public sealed class FilmScreen : Part, IEscapeListener
{
    private const int Order = 11_000; // the lock that keeps the player's hands off all else lies below
    private const float LineSeconds = 3.4f; // a bubble stays as long
    private const float CurtainSeconds = 0.5f;
    private const float OpenCurtain = 320; // units to the side

    private readonly TaskCompletionSource<bool> _ended = new();
    private readonly IReadOnlyList<FilmLine> _lines;
    private readonly Thing _stage = new("Stage", Box.Fill(), new SortGroup());
    private readonly Label _left = new("", 40, GameText.OnBoard);
    private readonly Thing _leftCurtain = Hang("curtain_left", -190);
    private readonly Thing _rightCurtain = Hang("curtain_right", 190);

    public FilmScreen(IReadOnlyList<FilmLine> lines) : base("Film", new Canvas { SortingLayer = "Front", Order = Order })
    {
        _lines = lines;
        Add(
            new Thing("Dark", Box.Everywhere(), Image.Of(Color.Black), new UIBlocker()),
            new Thing("Land", new Box(Canvas.Width, Canvas.Height), new Image("bg_play_village") { TakesTouches = false }),
            _stage,
            _leftCurtain,
            _rightCurtain,
            new Thing("Left", Box.TopLeft(90, 76, 24, 24), new Image("label_dark") { TakesTouches = false }) { new Thing("Text", Box.Fill(0, 4, 0, 0), _left) },
            new Thing("Close", Box.TopRight(76, 80, 24, 22), new Image("button_red_round"), new CustomButton(() => End(false))));
    }

    /// <summary>True when it was seen to its end.</summary>
    public Task<bool> Ended => _ended.Task;

    public void OnEscape() => End(false);

    protected override void OnCreated() => EscapeButtonHandler.Instance.PushListener(this);

    protected override void OnEnabled() => Play().Forget();

    protected override void OnDestroyed()
    {
        EscapeButtonHandler.Instance.Remove(this);
        _ended.TrySetResult(false);
    }

    private static Thing Hang(string picture, float x) => new(picture, new Box(380, Canvas.Height, x), new Image(picture) { TakesTouches = false });

    private async Task Play()
    {
        _ = _leftCurtain.SlideBy(new(-OpenCurtain, 0), CurtainSeconds);
        _ = _rightCurtain.SlideBy(new(OpenCurtain, 0), CurtainSeconds);
        var seconds = _lines.Count * LineSeconds;
        _ = Thing.Run(seconds, 0, seconds, left => _left.Write($"{MathF.Ceiling(left):0}"));
        foreach (var line in _lines)
        {
            Enter(line);
            await Wait.Seconds(LineSeconds, WhileLive);
        }
        End(true);
    }

    private void Enter(FilmLine line)
    {
        foreach (var old in _stage.Children.ToArray()) old.Destroy();
        var picture = World.Pictures[line.Friend];
        var friend = new Thing(line.Friend, new Box(picture.Size.X, picture.Size.Y, 0, -140), new Image(picture) { TakesTouches = false }) { Scale = new(1.6f) };
        _stage.Add(friend);
        friend.JumpTo(friend.Position, 60, 0.5f);
        var bubble = new Thing("Words", new Box(0, 0, 0, 210));
        _stage.Add(bubble);
        TextBubble.Show(line.Text, Vector2.Zero, bubble, width: 480, height: 140);
        World.Sounds.Play("popup");
    }

    private void End(bool isSeen)
    {
        if (_ended.Task.IsCompleted) return;
        Thing.Destroy();
        _ended.SetResult(isSeen);
    }
}
