namespace Custom;

/// <summary>The first scene. Behind its picture the game starts, whatever fails, and goes on to the first page.</summary>
public sealed class SplashHandler : Part, IWayCover
{
    private const float UntilSeen = 0.1f; // what works before that keeps the player from seeing anything
    private const float StartShare = 0.6f; // the way to the first page fills the rest of the bar
    private const float FadeSeconds = 0.25f;
    private const int BelowPopups = -1;

    private readonly Opacity _opacity = new();
    private readonly LoadingBar _bar = new(0, -562);

    public SplashHandler() : base("Splash", new Canvas { SortingLayer = "Front", Order = BelowPopups })
    {
        Add(_opacity);
        Add(new SplashPicture().Thing, _bar.Thing);
    }

    /// <summary>It goes on when the picture has gone.</summary>
    public Task Rehearsal { get; private set; } = Task.CompletedTask;

    /// <summary>Nobody waits for a bar: the map comes as soon as it can be shown.</summary>
    float IChangeScene.LeastSeconds => 0.3f;

    void IWayCover.Show() { }

    void IWayCover.Hide() => _opacity.FadeTo(0, FadeSeconds).Then(() =>
    {
        Rehearsal = Custom.Rehearsal.Begin(World);
        Rehearsal.Forget();
        World.Scenes.Close(Thing.Scene!);
    });

    void IChangeScene.OnChangeSceneUpdate(float progress) => UpdateProgressBar(float.Lerp(StartShare, 1, progress));

    void IChangeScene.OnChangeSceneComplete() { }

    protected override void OnStarted() => LoadScene().Forget();

    private async Task LoadScene()
    {
        await Wait.RealSeconds(UntilSeen);
        UpdateProgressBar(StartShare / 2);
        await Guarded.Call(Director.Instance, director => director.Initialize());
        UpdateProgressBar(StartShare);
        SwitchSceneManager.Instance.CoverNextWay(this);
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
