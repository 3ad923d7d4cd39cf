namespace Custom;

/// <summary>The splash screen. Initializes the game, and opens the first page even if something fails.</summary>
public sealed class SplashHandler : Part, ISceneCover
{
    private const float StartDelay = 0.1f; // seconds; shows the picture before the work begins
    private const float StartShare = 0.6f; // share of the loading bar for the start; loading the first page fills the rest
    private const float FadeSeconds = 0.25f;
    private const int BelowPopups = -1;

    private readonly Opacity _opacity = new();
    private readonly LoadingBar _bar = new(0, -562);

    public SplashHandler() : base("Splash", new Canvas { SortingLayer = "Front", Order = BelowPopups })
    {
        Add(_opacity);
        Add(new SplashPicture().Thing, _bar.Thing);
    }

    /// <summary>Prepares the board and popups for their first use. Starts after the splash screen has gone.</summary>
    public Task Warmup { get; private set; } = Task.CompletedTask;

    /// <summary>Minimum duration of the loading bar: shorter than usual, because the splash screen has no tip to read.</summary>
    float IChangeScene.MinSeconds => 0.3f;

    void ISceneCover.Show() { }

    void ISceneCover.Hide() => _opacity.FadeTo(0, FadeSeconds).Then(() =>
    {
        Warmup = Custom.Warmup.Begin(World);
        Warmup.Forget();
        World.Scenes.Close(Thing.Scene!);
    });

    void IChangeScene.OnChangeSceneUpdate(float progress) => UpdateProgressBar(float.Lerp(StartShare, 1, progress));

    void IChangeScene.OnChangeSceneComplete() { }

    protected override void OnStarted() => LoadScene().Forget();

    private async Task LoadScene()
    {
        await Wait.RealSeconds(StartDelay);
        UpdateProgressBar(StartShare / 2);
        await Guarded.Call(Director.Instance, director => director.Initialize());
        UpdateProgressBar(StartShare);
        SwitchSceneManager.Instance.CoverNextSwitch(this);
        var loading = World.Scenes.Load(GameScenes.Loading);
        loading.MayOpen = true;
        await loading.Opened;
        World.Scenes.Active = loading.Scene;
    }

    private void UpdateProgressBar(float share)
    {
        _bar.Value = share;
        _bar.Text = $"Loading.. ({Math.Round(share * 100)}%)";
    }
}
