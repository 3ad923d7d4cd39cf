namespace Custom;

/// <summary>The first scene. Behind its bar the game starts, and then goes on, whatever has failed.</summary>
public sealed class SplashHandler : Part
{
    private const float UntilSeen = 0.1f; // what works before that keeps the player from seeing anything
    private const float FirstShare = 0.3f;
    private const float FirstSeconds = 3; // for the first share, however fast everything is

    private readonly LoadingBar _bar = new(0, -562);

    public SplashHandler() : base("Splash", new Canvas()) => Add(new SplashPicture().Thing, _bar.Thing);

    protected override void OnStarted() => LoadScene().Forget();

    private async Task LoadScene()
    {
        await Wait.RealSeconds(UntilSeen);
        await Guarded.Call(Director.Instance, director => director.Initialize());
        _ = SwitchSceneManager.Instance; // brings the pictures of the way that follows
        var loading = World.Scenes.Load(GameScenes.Loading);
        await ShowProgress(loading);
        loading.MayOpen = true;
        await loading.Opened;

        var splash = World.Scenes.Active;
        World.Scenes.Active = loading.Scene;
        World.Scenes.Close(splash);
    }

    private async Task ShowProgress(SceneLoading loading)
    {
        for (var timer = 0f; _bar.Value < 1;)
        {
            await Wait.NextFrame();
            timer += Clock.RealDelta;
            var isBuilt = loading.Progress >= SceneLoading.Built;
            var target = timer < FirstSeconds ? FirstShare : isBuilt ? 1 : loading.Progress;
            var seconds = timer < FirstSeconds ? timer : timer - FirstSeconds;
            _bar.Value = float.Lerp(_bar.Value, target, Math.Min(seconds, 1));
            _bar.Text = $"Loading.. ({Math.Round(_bar.Value * 100)}%)";
            if (!isBuilt && _bar.Value >= loading.Progress) timer = 0;
        }
    }
}
