using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// A part of the interface that is sorted as one, and hidden while this trait is switched off. On a thing without a box it
/// is a whole interface: it covers the screen, and a hundred of its units are one of the world.
/// </summary>
public sealed class Canvas : SortGroup
{
    public const float Width = 720;
    public const float Height = 1280;

    /// <summary>How many things as wide as a canvas a list shows side by side: two in a wide window.</summary>
    public static int PerLine(World world) => world.Screen.X * Picture.PerWorldUnit < 2 * Width ? 1 : 2;

    private protected override void OnJoined()
    {
        if (Thing.Box is not null) return;
        Thing.Add(new Box(Width, Height));
        Thing.Scale = new Vector2(1 / Picture.PerWorldUnit);
    }
}
