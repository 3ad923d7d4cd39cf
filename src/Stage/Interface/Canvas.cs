using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// A part of the interface that is sorted as one unit, and hidden while this trait is disabled. On a thing without a box it is
/// a root canvas: 720 units wide and 1280 high, in the center of the window. 100 of its units are one world unit.
/// </summary>
public sealed class Canvas : SortGroup
{
    public const float Width = 720;
    public const float Height = 1280;

    /// <summary>Number of columns in lists, each as wide as a canvas: two in a wide window, otherwise one.</summary>
    public static int PerLine(World world) => world.Screen.X * Picture.PerWorldUnit < 2 * Width ? 1 : 2;

    private protected override void OnJoined()
    {
        if (Thing.Box is not null) return;
        Thing.Add(new Box(Width, Height));
        Thing.Scale = new Vector2(1 / Picture.PerWorldUnit);
    }
}
