using Coppermere.Account;
using Tarnwick;
using VelModule.Core;

namespace Custom;

/// <summary>Asks for a rating and a comment, in editions from a store without reviews.</summary>
public sealed class OpinionPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(OpinionPopup), () => new OpinionPopup());

    private const int MaxStars = 5;
    private const int MaxCommentLength = 140;

    private readonly Image[] _stars = [.. Enumerable.Range(0, MaxStars).Select(_ => new Image("star_empty"))];
    private readonly TextButton _send;
    private int _rating;
    private string _comment = "";

    private OpinionPopup()
    {
        var stars = new Thing("Stars", new Box(550, 100, 0, 108), new Row(gap: 8));
        for (var i = 0; i < MaxStars; i++)
        {
            var count = i + 1;
            stars.Add(new Thing($"Star{count}", new Box(96, 96), _stars[i], new CustomButton(() => Choose(count))));
        }
        _send = new(ButtonStyle.Green, "Send", Box.Bottom(330, 100, y: 40), () => Send().Forget()) { Button = { IsUsable = false } };
        Body.Add(new Thing("Mascot", new Box(255, 280, 0, 410), new Image("mascot_proud")));
        Body.Add(new Panel(new(630, 610),
            new Thing("Question", Box.Top(560, 50, y: 84), new Label("How many stars do we get?", 36, GameText.OnCream)),
            stars,
            new Thing("Request", new Box(560, 44, 0, 10), new Label("Would you like to say more?", 32, GameText.OnCream)),
            new TextField(new(540, 80, 0, -64), _ => true, text => _comment = text) { MaxLength = MaxCommentLength }.Thing,
            _send.Thing)
        {
            Title = "Rate us",
            CloseAction = () => Close(),
        });
        Focus.FirstButton = _send.Button;
    }

    private void Choose(int count)
    {
        _rating = count;
        for (var i = 0; i < MaxStars; i++) _stars[i].Picture = World.Pictures[i < count ? "star_full" : "star_empty"];
        _send.Button.IsUsable = true;
    }

    private async Task Send()
    {
        using var screenLock = new ScreenMultiLock();
        if (!await new Opinion(_rating, _comment, Platform.Version).Send())
        {
            Notices.NoConnection.Show().Forget(); // the popup stays open with the player's text, so that the player can try again
            return;
        }
        RateHandler.DidRate = true;
        Notices.ThankYou.Queue().Forget();
        Close();
    }
}
