namespace Custom;

/// <summary>Something that players ask.</summary>
/// <param name="Title">In their words.</param>
/// <param name="Picture">Stands above the answer.</param>
/// <param name="Answer">As short as can be.</param>
public sealed record Question(string Title, string Picture, string Answer)
{
    public static readonly IReadOnlyList<Question> All =
    [
        new("My lives are gone", "heart", "Every half hour a new life grows. Look into the mail too: friends send some. Only lost levels cost lives, never those that you win."),
        new("I can't win this level", "mascot_think", "Four or five fruits at once bake something special, and two special ones side by side even more. After some tries the level becomes a little kinder."),
        new("How do boosters work?", "hammer", "Tap a booster below the board, then the fruit that it should hit. It is used up only when it has hit something."),
        new("Where do coins come from?", "coin", "From the chest at the end of each land, from the daily gift, the wheel and the piggy bank, and from tasks of the day."),
        new("What I bought isn't there", "shop", "It comes by itself with the next start of the game. Whatever you have paid for can't be lost."),
        new("Can I play on another computer?", "mascot_gift", "Yes! Press Save in the settings and sign in. Do the same on the other computer: your game comes along."),
        new("What does the game know about me?", "mascot_proud", "Only what you let it count, and never who you are. Look under Privacy in the settings: the switch is yours."),
    ];
}
