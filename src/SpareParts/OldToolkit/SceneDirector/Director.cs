using VelModule.Core;

namespace Coppermere.OldToolkit;

/// <summary>State and logic behind <see cref="Scene"/>. Each <see cref="World"/> has its own director.</summary>
internal sealed class Director
{
    public Director()
    {
        Scenes = new(this);
        Popups = new(this);
    }

    public static Director Current => World.Current.GetSingleton<Director>();

    public SceneChanges Scenes { get; }

    public Popups Popups { get; }

    public ScreenCache Overlays { get; } = new("UIOverlay", typeof(IUIOverlay));

    public IAds? Ads { get; set; } = new GameAds();

    /// <summary>Name of the graphics card, set by the code that opens the window; empty if unknown.</summary>
    public string GraphicsDeviceName { get; set; } = "";

    public bool IsLocked { get; private set; }

    /// <summary>Collects all screens of the open scenes.</summary>
    public void Initialize()
    {
        var depth = Math.Max(Popups.BaseDepth, Scenes.Cache.Fill());
        Popups.Cache.Fill();
        Popups.BaseDepth = MathF.Truncate(Math.Max(depth, Overlays.Fill()) + 1);
    }

    /// <summary>Shows an ad before a popup opens or closes, if one is due.</summary>
    /// <param name="screen">Name of the popup.</param>
    /// <param name="isEntering">The popup is opening, not closing.</param>
    /// <param name="continuation">Called afterwards, with true if an ad was due. It may have failed to appear.</param>
    public void ShowAdIfDue(string screen, bool isEntering, Action<bool> continuation)
    {
        if (Ads is { IsPayer: false } ads && ads.IsPossibleToShowInterstitial(screen, isEntering))
            ads.ShowInterstitial(screen, isEntering, () => continuation(true));
        else continuation(false);
    }

    /// <summary>Turns the curtains, which block touches, on or off: those of the scene and its overlays, but not those of popups.</summary>
    public void CoverScene(bool isOn)
    {
        if (Scenes.Current is { } scene) scene.SetCurtain(isOn);
        foreach (var overlay in Overlays.Shown.ToArray()) overlay.SetCurtain(isOn);
    }

    public void Lock(bool enableCurtain, string message)
    {
        CoverTop(true);
        ScreenLock.Lock(enableCurtain, message);
        IsLocked = true;
    }

    public void Unlock()
    {
        CoverTop(false);
        ScreenLock.Unlock();
        IsLocked = false;
    }

    public void ShowOverlay(string name, object? param)
    {
        if (FindOverlay(name) is not { } overlay) return;
        overlay.Active = true;
        overlay.Send("DoDataExchange", isRequired: true);
        overlay.Send("OnEnterUIOveray", param ?? overlay, isRequired: true);
        overlay.SetCurtain(false);
    }

    public void CloseOverlay(string name)
    {
        if (FindOverlay(name) is not { } overlay) return;
        overlay.Send("OnLeaveUIOveray", isRequired: true);
        overlay.Active = false;
        overlay.SetCurtain(true);
    }

    /// <summary>
    /// Sends a message to the scene, open popups and overlays that have a trait of type <typeparamref name="T"/>. Returns false
    /// if there are none.
    /// </summary>
    public bool Broadcast<T>(string message, object? param, bool isRequired) where T : class
    {
        Thing[] screens = [.. Scenes.Current is { } scene ? [scene] : Array.Empty<Thing>(), .. Popups.Open.Where(popup => popup.Active), .. Overlays.Shown];
        var receivers = screens.Where(screen => screen.TryFind<T>(out _)).ToArray();
        foreach (var screen in receivers) screen.Send(message, param, isRequired);
        return receivers.Length > 0;
    }

    private void CoverTop(bool isOn)
    {
        if (Popups.Current is { } popup) popup.SetCurtain(isOn);
        else if (Scenes.Current is not null) CoverScene(isOn);
    }

    private Thing? FindOverlay(string name)
    {
        var overlay = Overlays.Find(name);
        Debugger.Assert(overlay is not null, $"'{name}' overlay not found.");
        return overlay;
    }
}
