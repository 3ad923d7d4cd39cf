using Coppermere.Content;
using Coppermere.Storage;
using VelModule.Localization;

namespace Coppermere.Screens.Tests.Localization;

public sealed class LocalizedPictureTests
{
    private const string Names = """[{ "key": "Language", "values": ["English", "Korean"] }, { "key": "title", "values": ["title_en", "title_ko"] }]""";

    [Test]
    public void Pictures_follow_the_language_and_stay_where_there_is_none()
    {
        (Preferences.Current, Resources.Current) = (new(), Resources.InMemory(new Dictionary<string, byte[]> { ["Localization"] = System.Text.Encoding.UTF8.GetBytes(Names) }));
        using var world = new World();
        foreach (var name in (string[])["title", "title_en", "title_ko", "tree"]) world.Pictures.Add(Picture.Of(name, new Texture(1, 1)));
        LocalizationHelper.ChangeLanguage(SystemLanguage.Korean);
        var (image, sprite, tree) = (new Image("title"), new Sprite { Picture = world.Pictures["title"] }, new Image("tree"));
        world.Scenes.Lasting.Root.Add(new Thing("Pictures")
        {
            new Thing("Image", new Box(1, 1), image, new LocalizationImage()),
            new Thing("Sprite", sprite, new LocalizationSpriteRenderer("title")),
            new Thing("Tree", new Box(1, 1), tree, new LocalizationImage()),
        });
        Assert.That((image.Picture?.Name, sprite.Picture?.Name, tree.Picture?.Name), Is.EqualTo(("title_ko", "title_ko", "tree")));
        LocalizationHelper.ChangeLanguage(SystemLanguage.English);
        Assert.That((image.Picture?.Name, sprite.Picture?.Name), Is.EqualTo(("title_en", "title_en")));
    }
}
