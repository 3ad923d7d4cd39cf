using Coppermere.Stage;

namespace Dovudaz;

/// <summary>Calls methods later, unless the trait is disabled, hidden or destroyed before that.</summary>
public static class BehaviourExtension
{
    public static void CallOnNextFrame(this Trait trait, Action onCallback) => Call(trait.World.Waits.NextFrame(trait.WhileLive), onCallback).Forget();

    /// <param name="delay">Seconds of game time.</param>
    public static void CallOnNext(this Trait trait, float delay, Action onCallback) =>
        Call(trait.World.Waits.Seconds(delay, trait.WhileLive), onCallback).Forget();

    private static async Task Call(Task wait, Action onCallback)
    {
        await wait;
        onCallback();
    }
}
