using Tarnwick;
using VelModule.StoreUpdateBase;

namespace Custom;

/// <summary>Short messages and questions. Those with a text that depends on the situation are where they are shown.</summary>
public static class Notices
{
    public static readonly Notice Exit = new("ExitPopup", "mascot_wave", "Leaving?", "Your orchard will wait for you.", "Stay", "Quit")
    {
        Answered = stays => { if (!stays) World.Current.App.Quit(); },
    };

    public static readonly Notice NoConnection = new("NoConnectionPopup", "mascot_sleep", "No answer", "Nobody answers right now.\nPlease try again later.");
    public static readonly Notice NoVideo = new("NoVideoPopup", "mascot_think", "No film", "There is no film right now.\nPlease try again later.");
    public static readonly Notice BuyFail = new("BuyFailPopup", "mascot_worried", "That didn't work", "Something went wrong.\nYou didn't pay anything.");
    public static readonly Notice PurchasePending = new("BuyLaterPopup", "mascot_think",
        "One moment!", "The store is still busy.\nWhat you paid for will come.");
    public static readonly Notice BuySuccess = new("BuySuccessPopup", "mascot_cheer", "Thank you!", "Enjoy your new treasures.");
    public static readonly Notice NotEnoughCoins = new("WorkFailPopup", "mascot_think", "Not yet", "You need more coins for this.");

    public static readonly Notice NewPass = new("PremiumPassInitializePopup", "mascot_proud",
        "You have it all!", "You got every prize in this pass.\nHere comes a new one!");

    public static readonly Notice TryAgain = new("TryAgainPopup", "mascot_worried", "Not signed in",
        "Nothing is lost.\nDo you want to try again?", "Try again", "Later");
    public static readonly Notice GameSaved = new("DataSyncSuccessPopup", "mascot_proud", "All safe!", "Your game is saved\nunder your name.");
    public static readonly Notice GameSavedHere = new("DataSavedHerePopup", "mascot_proud",
        "All safe!", "Your game is saved under\nyour name, on this computer.");
    public static readonly Notice NoSavedGame = new("NoGamePopup", "mascot_think", "Nothing found", "There is no game\nunder this name.");
    public static readonly Notice GameLoaded = new("GameBackPopup", "mascot_cheer", "Welcome back!", "Here is your game.");
    public static readonly Notice SignOut = new("LogoutConfirmPopup", "mascot_wave", "Sign out?",
        "Your game stays here. You can\nsign in again at any time.", "Stay", "Sign out");

    public static readonly Notice NewPlayer = new("NewPlayerPopup", "mascot_wave", "Hello!",
        "Do you want to start a new game,\nor take this one along?", "New game", "This one")
    {
        IsDestructive = true,
    };
    public static readonly Notice Unlink = new("UnlinkPopup", "mascot_think", "Unlink?",
        "This game stays here without you.\nNext time you can start a new one.", "Back", "Unlink");
    public static readonly Notice GameDeleted = new("GameDeletedPopup", "mascot_wave", "Goodbye!",
        "This game is gone. To delete what is\nsaved under a name, sign in first.");
    public static readonly Notice ShowInRanks = new("ShowInRanksPopup", "mascot_proud", "Join the ranks?",
        "All who play with you will see\nyour name, level and stars.", "Join", "No, thanks");

    public static readonly Notice DamagedLevel = new("DamagedLevelPopup", "mascot_repair", "Oh no!", "This level is damaged. Please\ninstall the game again.");
    public static readonly Notice DamagedGame = new("DamagedGamePopup", "mascot_repair", "Oh no!", "A part of the game is missing.\nPlease install it again.");

    public static readonly Notice DamagedSettings = new("DamagedSettingsPopup", "mascot_repair", "Oh no!",
        "This file can't be read:\nvovuzorudid.configuration.json\nWrite paths with / and not with \\.");

    public static readonly Notice StoreUpdate = new("StoreUpdatePopup", "mascot_repair",
        "New version!", "There is more to play.\nUpdate the game now?", "Update", "Later")
    {
        Answered = wantsUpdate => { if (wantsUpdate && !Tallyman.OpenStore()) StoreUpdateChecker.ShowSystemUpdatePopup(); },
    };

    /// <summary>Tells players that they can't continue without an update.</summary>
    public static readonly Notice MustUpdate = StoreUpdate with
    {
        Text = "This one has had its day. Your game\ncomes along to the new one.",
        NoText = null,
        HasOneAnswer = true,
        CannotBeClosed = true,
    };

    public static readonly Notice FreeBoosterAdvice = new("FreeBoosterAdvicePopup", "mascot_gift", "Need a hand?",
        "Watch a short film and start\nwith a free booster.", "Watch", "No, thanks");

    public static readonly Notice ThankYou = new("ThankYouPopup", "mascot_cheer", "Thank you!", "That helps us bake\nthe next levels.");

    /// <summary>Asks whether the player wants to rate the game, in editions from a store with reviews. The store itself then asks for the rating.</summary>
    public static readonly Notice RateUs = new("RateUsPopup", "mascot_cheer", "Lovely!", "Would you tell others\nwhat you think of us?", "Yes!", "No, thanks")
    {
        Answered = wantsToRate =>
        {
            if (!wantsToRate) return; // the player doesn't want to now, and is asked again on another day
            RateHandler.DidRate = true;
            Tallyman.OpenStore(isReview: true);
        },
    };

    public static readonly Notice SendUsFeedback = new("SendUsFeedbackPopup", "mascot_think",
        "Oh!", "Thank you for telling us.\nCan we help?", "Yes, please", "No, thanks")
    {
        Answered = wantsHelp => { if (wantsHelp) Help.ShowHelp(); },
    };

    public static readonly Notice HavingFun = new("HavingFunPopup", "mascot_proud", "Having fun?", "Are you enjoying\nthe orchard?", "Yes!", "Not really")
    {
        Shown = RateHandler.SetShowRate,
        Answered = hasFun => (!hasFun ? SendUsFeedback.Queue() : Tallyman.HasReviews ? RateUs.Queue() : (Task)OpinionPopup.Kind.Queue()).Forget(),
    };

    public static readonly Notice WriteToUs = new("WriteToUsPopup", "mascot_read", "Write to us",
        "Your email app didn't open?\nYou can write to us at", "Copy", "Close");
    public static readonly Notice NoBrowser = new("NoBrowserPopup", "mascot_think", "No browser",
        "This page can't be opened here.\nYou can find it at", "Copy", "Close");

    public static readonly Notice FreeGift = Of(Gift.Free, "A gift for you!", "Thank you for playing.") with
    {
        Shown = () => World.Current.Sounds.Play("popup_gift"),
    };

    public static readonly Notice RenewalUpdate = Of(Gift.Renewal, "Everything is new!", "Your progress came along.\nHere are some boosters for you.");
    public static readonly Notice WelcomeBack = Of(Gift.WelcomeBack, "Welcome back!", "Here are some gifts, and extra\nmoves for 30 minutes.");

    public static readonly IReadOnlyList<Notice> All =
    [
        Exit, NoConnection, NoVideo, BuyFail, PurchasePending, BuySuccess, NotEnoughCoins, NewPass, TryAgain, GameSaved, GameSavedHere, NoSavedGame,
        GameLoaded, SignOut, NewPlayer, Unlink, GameDeleted, ShowInRanks, DamagedLevel, DamagedGame, DamagedSettings, StoreUpdate,
        FreeBoosterAdvice, HavingFun, ThankYou, RateUs, SendUsFeedback, WriteToUs, NoBrowser,
        FreeGift, RenewalUpdate, WelcomeBack,
    ];

    public static Notice TryAgainWith(string service) => TryAgain with { Text = $"{service} didn't work.\nNothing is lost. Try again?" };

    /// <param name="address">E-mail address of the game's makers.</param>
    public static Notice WriteTo(string address) => WithAddress(WriteToUs, address);

    /// <param name="address">The address that no program could open.</param>
    public static Notice PageAt(string address) => WithAddress(NoBrowser, address);

    private static Notice WithAddress(Notice notice, string address) => notice with
    {
        Text = $"{notice.Text}\n{address}",
        Answered = copies => { if (copies) World.Current.Copy(address); },
    };

    // Creates the notice for a gift. The player gets the gift, no matter how the popup is closed.
    private static Notice Of(Gift gift, string title, string text) => new(gift.Origin, "mascot_gift", title, text, "Claim")
    {
        HasOneAnswer = true,
        Answered = _ =>
        {
            if (gift.Receive()) RewardPopup.Kind.Show(new(gift.Rewards, "Your reward!")).Forget();
        },
    };
}
