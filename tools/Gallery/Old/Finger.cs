using System.Numerics;
using Coppermere.Stage;

namespace Coppermere.Gallery.Old;

/// <summary>Simulates a touch, to demonstrate how something is used.</summary>
internal static class Finger
{
    /// <param name="places">Path in world coordinates: pressed at the first point, released at the last.</param>
    /// <param name="seconds">Time from one point to the next.</param>
    public static async Task Draw(World world, Vector2[] places, float seconds)
    {
        world.Input.ReportDown(places[0]);
        foreach (var (from, to) in places.Zip(places.Skip(1)))
        {
            for (var passed = 0f; passed < seconds; passed += Clock.Step)
            {
                await world.Waits.NextFrame();
                world.Input.ReportMove(Vector2.Lerp(from, to, Math.Min(1, passed / seconds)));
            }
        }
        world.Input.ReportUp(places[^1]);
    }
}
