namespace Custom;

public static class ListEdges
{
    /// <summary>Hides everything outside the list's edges. Must be called again when rows are added.</summary>
    public static void ClipAtEdges(this Thing list)
    {
        if (list.Find<Mask>() is not { } mask) list.Add(mask = new(World.Current.Pictures.Plain));
        foreach (var drawable in list.FindAllBelow<Drawable>(hiddenToo: true)) drawable.Clipping = new(mask);
    }
}
