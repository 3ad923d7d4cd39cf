using Tarnwick;

namespace Coppermere.Account;

/// <summary>A gift that the player hasn't accepted yet.</summary>
/// <param name="Text">Message to the player; may be empty.</param>
/// <param name="AcceptText">Label of the button that accepts the gift.</param>
/// <param name="Names">The contents as text.</param>
public sealed record Present(string Title, string Text, string AcceptText, string Names, IReadOnlyList<RewardInfo> Rewards)
{
    /// <summary>Shows a present and returns whether the player accepts it. If null, a plain alert shows the contents as text.</summary>
    public static Func<Present, Task<bool>>? Shown { get => Here.Shown; set => Here.Shown = value; }

    private static State Here => GameLoop.Current.GetSingleton<State>();

    public Task<bool> Offer() => Shown is { } show ? show(this) : NativeInterface.ShowAlert(Title, $"{Text}\n{Names}".TrimStart(), AcceptText);

    private sealed class State
    {
        public Func<Present, Task<bool>>? Shown { get; set; }
    }
}
