namespace Coppermere.OldToolkit;

/// <summary>Manages two children of every screen: the curtain, which can block all touches, and the camera.</summary>
public static class Curtain
{
    internal const string CameraName = "cam";
    private const string CurtainName = "curtain";
    private const float Margin = 1.2f; // size of the curtain, relative to the view

    /// <summary>Creates the curtain and the camera, which every screen must have as children.</summary>
    public static Thing[] MakeParts() =>
        [new(CameraName, new Camera()), new(CurtainName, new Box(0, 0), new TouchArea { Order = int.MaxValue }) { Active = false }];

    internal static void SetCurtain(this Thing? screen, bool isOn)
    {
        Debugger.Assert(screen is not null, "sceneMember is null");
        if (screen is null) return;
        Debugger.Assert(screen.TryFind<IHandlerBase>(out _), "");
        var curtain = screen.Child(CurtainName);
        Debugger.Assert(curtain is not null, "curtain is null");
        Debugger.Assert(curtain?.Box is not null, "boxCol is null");
        if (curtain is null) return;

        if (isOn && screen.GetCamera() is { View: var view }) curtain.Cover(Rect.Around(view.Center, view.Size * Margin));
        screen.Send("OnCurtainActive", isOn);
        curtain.Active = isOn;
    }

    internal static Camera? GetCamera(this Thing? screen)
    {
        Debugger.Assert(screen is not null, "Scene.GetCamera sceneMember is null");
        var camera = screen?.Child(CameraName)?.Find<Camera>();
        Debugger.Assert(camera is not null, "cam is null");
        return camera;
    }
}
