using Tarnwick;

namespace Coppermere.Account;

/// <summary>A gift that the player hasn't accepted yet.</summary>
/// <param name="Text">Message to the player; may be empty.</param>
/// <param name="AcceptText">Label of the button that accepts the gift.</param>
/// <param name="Names">Names and numbers of the items, as text.</param>
public sealed record Present(string Title, string Text, string AcceptText, string Names, IReadOnlyList<RewardInfo> Rewards)
{
    /// <summary>Shows a present and returns whether the player accepts it. If null, an alert shows <see cref="Names"/> instead.</summary>
    public static Func<Present, Task<bool>>? Shown { get => Current.Shown; set => Current.Shown = value; }

    private static State Current => GameLoop.Current.GetSingleton<State>();

    public Task<bool> Offer() => Shown is { } show ? show(this) : NativeInterface.ShowAlert(Title, $"{Text}\n{Names}".TrimStart(), AcceptText);

    private sealed class State
    {
        public Func<Present, Task<bool>>? Shown { get; set; }
    }
}
