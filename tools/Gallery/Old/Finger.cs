using System.Numerics;
using Coppermere.Stage;

namespace Coppermere.Gallery.Old;

/// <summary>A simulated finger, which demonstrates how a component is used.</summary>
internal static class Finger
{
    /// <param name="path">Points in world coordinates. The finger touches the screen at the first point and leaves it at the last.</param>
    /// <param name="seconds">Time from one point to the next.</param>
    public static async Task Draw(World world, Vector2[] path, float seconds)
    {
        world.Input.ReportDown(path[0]);
        foreach (var (from, to) in path.Zip(path.Skip(1)))
        {
            for (var passed = 0f; passed < seconds; passed += Clock.Step)
            {
                await world.Waits.NextFrame();
                world.Input.ReportMove(Vector2.Lerp(from, to, Math.Min(1, passed / seconds)));
            }
        }
        world.Input.ReportUp(path[^1]);
    }
}
