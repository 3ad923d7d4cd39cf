namespace VelModule.Lynxwood;

/// <summary>Creates the canvas for page transitions. It lies above all pages and popups.</summary>
internal static class TransitionCanvas
{
    private const int Order = 1000;

    public static Thing Make(string name)
    {
        var canvas = new Thing(name, new Canvas { SortingLayer = "Front", Order = Order }) { Active = false };
        World.Current.Scenes.Persistent.Root.Add(canvas);
        return canvas;
    }
}
