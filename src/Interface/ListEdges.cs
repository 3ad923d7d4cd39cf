namespace Custom;

public static class ListEdges
{
    /// <summary>What lies in a list, and is there already, can't be seen beyond its edges.</summary>
    public static void CutAtEdges(this Thing list)
    {
        if (list.Find<Mask>() is not { } mask) list.Add(mask = new(World.Current.Pictures.Plain));
        foreach (var drawable in list.FindAllBelow<Drawable>(hiddenToo: true)) drawable.Cut = new(mask);
    }
}
