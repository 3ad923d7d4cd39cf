namespace Utility;

/// <summary>What goes on by itself while the game runs.</summary>
public static class EverySecond
{
    /// <summary>As long as the game lives. What fails is logged, and tried again a second later.</summary>
    public static async Task Do(params IReadOnlyList<Action> actions)
    {
        var loop = GameLoop.Current;
        while (true)
        {
            await loop.Waits.Seconds(1);
            foreach (var action in actions) Guarded.Call(action, one => one());
        }
    }
}
