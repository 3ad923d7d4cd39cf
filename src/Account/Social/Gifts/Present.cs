using Tarnwick;

namespace Coppermere.Account;

/// <summary>A gift of the makers that the player hasn't taken yet.</summary>
/// <param name="Title">What stands above it.</param>
/// <param name="Text">What they write to him; may be empty.</param>
/// <param name="GoOn">What stands on the button that takes it.</param>
/// <param name="Names">What is in it, in words.</param>
/// <param name="Rewards">The same, as the game knows them.</param>
public sealed record Present(string Title, string Text, string GoOn, string Names, IReadOnlyList<RewardInfo> Rewards)
{
    /// <summary>Shows a present, and answers whether the player takes it. Null: he reads what it is.</summary>
    public static Func<Present, Task<bool>>? Shown { get => Here.Shown; set => Here.Shown = value; }

    private static State Here => GameLoop.Current.The<State>();

    public Task<bool> Offer() => Shown is { } show ? show(this) : NativeInterface.ShowAlert(Title, $"{Text}\n{Names}".TrimStart(), GoOn);

    private sealed class State
    {
        public Func<Present, Task<bool>>? Shown { get; set; }
    }
}
