using System.Text;
using Coppermere.Content;
using VelModule.Localization;

namespace Coppermere.SpareParts.Tests;

public sealed class LocalizedThingsTests
{
    private const string Texts = """
        [
          { "key": "Language", "values": ["English", "Korean"] },
          { "key": "title", "values": ["title_en", "title_ko"] },
          { "key": "icon", "values": ["icon_en"] },
          { "key": "hello", "values": ["Hello", "안녕"] },
          { "key": "plain", "values": ["plain", "bold"] },
          { "key": "font", "values": ["", "coppermere-outline"] }
        ]
        """;

    [SetUp]
    public void Ship()
    {
        Preferences.Current = new();
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["Localization/Texts"] = Encoding.UTF8.GetBytes(Texts) });
    }

    [Test]
    public void Text_and_font_follow_the_language()
    {
        using var world = new World { TextStyles = { ["plain"] = TextStyle.Plain, ["bold"] = new("bold", Color.White) } };
        LocalizationHelper.ChangeLanguage(SystemLanguage.English);
        var (hello, name) = (new Label(), new Label("Wrenna"));
        world.Scenes.Persistent.Root.Add(new Thing("Texts")
        {
            new Thing("hello", hello, new LocalizationText()),
            new Thing("Name", name, new LocalizationText(LocalizationText.None, fontKey: "font")),
        });
        Assert.That((hello.Text, hello.Style.Name, name.Text), Is.EqualTo(("Hello", "plain", "Wrenna")));
        LocalizationHelper.ChangeLanguage(SystemLanguage.Korean);
        Assert.That((hello.Text, hello.Style.Name, name.Text, name.Style),
            Is.EqualTo(("안녕", "bold", "Wrenna", new TextStyle("bold", Color.White, Font: "coppermere-outline"))));
        LocalizationHelper.ChangeLanguage(SystemLanguage.English);
        Assert.That(name.Style.Font, Is.Null);
    }

    [Test]
    public void Pictures_follow_the_language_if_there_is_a_localized_one()
    {
        using var world = new World();
        foreach (var name in (string[])["title", "title_en", "title_ko", "icon_en", "tree"]) world.Pictures.Add(Picture.Of(name, new Texture(1, 1)));
        LocalizationHelper.ChangeLanguage(SystemLanguage.Korean);
        var (image, sprite, icon, tree) = (new Image("title"), new Sprite { Picture = world.Pictures["title"] }, new Image("title_ko"), new Image("tree"));
        world.Scenes.Persistent.Root.Add(new Thing("Pictures")
        {
            new Thing("Image", new Box(1, 1), image, new LocalizationImage()),
            new Thing("Sprite", sprite, new LocalizationSpriteRenderer("title")),
            new Thing("Icon", new Box(1, 1), icon, new LocalizationImage("icon")),
            new Thing("Tree", new Box(1, 1), tree, new LocalizationImage()),
        });
        Assert.That((image.Picture?.Name, sprite.Picture?.Name, icon.Picture?.Name, tree.Picture?.Name),
            Is.EqualTo(("title_ko", "title_ko", "icon_en", "tree")));
        LocalizationHelper.ChangeLanguage(SystemLanguage.English);
        Assert.That((image.Picture?.Name, sprite.Picture?.Name), Is.EqualTo(("title_en", "title_en")));
    }
}
