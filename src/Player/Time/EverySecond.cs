namespace Utility;

public static class EverySecond
{
    /// <summary>Calls the actions once a second until the program ends. If an action fails, the error is logged, and the calls continue.</summary>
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
