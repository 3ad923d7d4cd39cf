using Custom;
using static VelModule.TWConsent.TranslatedParts;

namespace VelModule.TWConsent;

/// <summary>Tells the player something that he can only take note of.</summary>
public sealed class TranslatedNotice : BasePopupHandler<TranslatedNotice.News>
{
    /// <summary>Answers true when the player has read it, and nothing when it was taken away from him.</summary>
    public static readonly PopupKind<News, bool> Kind = new(nameof(TranslatedNotice), () => new TranslatedNotice());

    public override void OnEscape() => Close(true);

    protected override void OnOpen(News news)
    {
        Body.Add(Page($"{news.Name}Title",
            new Thing("Mascot", new Box(226, 249), new Image(news.Picture)),
            Text($"{news.Name}Text"),
            Button(ButtonStyle.Green, news.Button, () => Close(true)).Thing));
    }

    /// <param name="Name">Begins the keys of its texts.</param>
    /// <param name="Picture">Who tells it.</param>
    /// <param name="Button">The key of what stands on it.</param>
    public sealed record News(string Name, string Picture, string Button = "Ok")
    {
        public static readonly News Failed = new("Fail", "mascot_sad");
        public static readonly News Deleted = new("Complete", "mascot_wave");
        public static readonly News Expired = new("Expired", "mascot_sleep", "Quit");
    }
}
