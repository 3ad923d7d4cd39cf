namespace Custom;

/// <summary>A frequent question with its answer.</summary>
/// <param name="Answer">Keep it short.</param>
public sealed record Question(string Title, string Picture, string Answer)
{
    public static readonly IReadOnlyList<Question> All =
    [
        new("I have no lives left", "heart", "You get a new life every 30 minutes. Sometimes there is one in your mail, too. Winning never costs a life."),
        new("I can't win this level", "mascot_think",
            "Match 4 or 5 fruits at once to make a special fruit. Swap 2 special fruits for something even bigger. "
            + "After a few tries the level gets a little easier."),
        new("How do boosters work?", "hammer", "Click a booster next to the board, then the place it should hit. It is only used up if it hits something."),
        new("Can the game be larger?", "screen_full",
            "Press F11, or switch on \"Full screen\" in the settings. Do the same again to bring the window back. "
            + "In a wide window the board is larger as well."),
        new("Where do coins come from?", "coin", "From the chest at the end of each land, and from the Daily Gift, the Daily Spin and the Daily Quest."),
        new("Something I bought is missing", "shop", "Close the game and open it again: then it will be there."),
        new("Can I play on another computer?", "mascot_gift",
            "Yes, if both computers can open the same folder. Ask a grown-up: the file \"Read me\" beside the game tells how."),
        new("What does the game know about me?", "mascot_proud",
            "Only what you let it count, and never who you are. You decide: look under Privacy in the settings."),
    ];
}
