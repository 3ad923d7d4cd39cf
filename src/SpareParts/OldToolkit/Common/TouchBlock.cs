namespace Coppermere.OldToolkit;

/// <summary>Area that blocks touches on everything behind it in the same screen.</summary>
internal static class TouchBlock
{
    /// <param name="thing">Must hold nothing but the block: it is moved to the area.</param>
    /// <param name="area">In the world.</param>
    public static void Cover(this Thing thing, in Rect area)
    {
        if (thing.Box is null) thing.Add(new Box(0, 0));
        if (thing.Find<TouchArea>() is null) thing.Add(new TouchArea { Order = int.MaxValue });
        thing.Box!.Size = area.Size / thing.WorldScale;
        thing.WorldPosition = area.Center;
    }
}
