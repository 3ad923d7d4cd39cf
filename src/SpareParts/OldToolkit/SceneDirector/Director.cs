using VelModule.Core;

namespace Coppermere.OldToolkit;

/// <summary>What is behind the doors of <see cref="Scene"/>, for as long as the world lives.</summary>
internal sealed class Director
{
    public Director()
    {
        Scenes = new(this);
        Popups = new(this);
    }

    public static Director Current => World.Current.The<Director>();

    public SceneChanges Scenes { get; }

    public Popups Popups { get; }

    public ScreenCache Overlays { get; } = new("UIOverlay", typeof(IUIOverlay));

    public IAdverts? Adverts { get; set; } = new GameAdverts();

    /// <summary>Told by whoever opens the window; empty if nobody does.</summary>
    public string GraphicsDeviceName { get; set; } = "";

    public bool IsLocked { get; private set; }

    /// <summary>Takes all screens that the open scenes bring.</summary>
    public void Initialise()
    {
        var depth = Math.Max(Popups.BaseDepth, Scenes.Cache.Fill());
        Popups.Cache.Fill();
        Popups.BaseDepth = MathF.Truncate(Math.Max(depth, Overlays.Fill()) + 1);
    }

    /// <summary>An advert may be shown before a popup comes or goes.</summary>
    /// <param name="screen">The popup's name.</param>
    /// <param name="isEntering">Whether it comes.</param>
    /// <param name="go">Told whether there was one.</param>
    public void AfterAdvert(string screen, bool isEntering, Action<bool> go)
    {
        if (Adverts is { IsPayer: false } adverts && adverts.IsPossibleToShowInterstitial(screen, isEntering))
            adverts.ShowInterstitial(screen, isEntering, () => go(true));
        else go(false);
    }

    /// <summary>The curtains of the scene and of all that lies over it, but for popups.</summary>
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

    /// <summary>Tells the scene, the open popups and the overlays, as far as they have such a trait.</summary>
    public bool Broadcast<T>(string message, object? param, bool isRequired) where T : class
    {
        Thing[] screens = [.. Scenes.Current is { } scene ? [scene] : Array.Empty<Thing>(), .. Popups.Open.Where(popup => popup.Active), .. Overlays.Shown];
        var meant = screens.Where(screen => screen.Has<T>(out _)).ToArray();
        foreach (var screen in meant) screen.Send(message, param, isRequired);
        return meant.Length > 0;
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
