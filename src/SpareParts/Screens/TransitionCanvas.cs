namespace VelModule.Lynxwood;

/// <summary>Lies over all pages and popups while a page changes.</summary>
internal static class TransitionCanvas
{
    private const int Order = 1000;

    public static Thing Make(string name)
    {
        var canvas = new Thing(name, new Canvas { SortingLayer = "Front", Order = Order }) { Active = false };
        World.Current.Scenes.Lasting.Root.Add(canvas);
        return canvas;
    }
}
