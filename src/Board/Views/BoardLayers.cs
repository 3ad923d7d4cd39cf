using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Custom;

/// <summary>Sorting layers of the board, between the landscape and the interface.</summary>
internal static class BoardLayers
{
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "The layers must exist before anything draws a board.")]
    public static void Add()
    {
        SortingLayers.Add("Game", 10);
        SortingLayers.Add("GameEffect", 20);
        SortingLayers.Add("GameFront", 50);
        SortingLayers.Add("MissionEffect", 60);
        SortingLayers.Add("Tool", 80); // for pieces that the level editor draws in its palette and panels
    }
}
