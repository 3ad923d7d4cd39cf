namespace Utility;

public static class EverySecond
{
    /// <summary>Runs as long as the game does. If an action fails, the error is logged, and the action is called again a second later.</summary>
    public static async Task Do(params IReadOnlyList<Action> actions)
    {
        var loop = GameLoop.Current;
        while (true)
        {
            await loop.Waits.Seconds(1);
            foreach (var action in actions) Guarded.Call(action, run => run());
        }
    }
}
