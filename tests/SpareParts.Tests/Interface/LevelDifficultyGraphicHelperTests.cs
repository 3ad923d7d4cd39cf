using System.Text;
using Coppermere.Content;
using Coppermere.Player;
using Custom;

namespace Coppermere.SpareParts.Tests;

public sealed class LevelDifficultyGraphicHelperTests
{
    [TestCase(1, "ui_top_bg_0", "DashBound")]
    [TestCase(2, "ui_top_bg_0", "DashBoundHard")]
    [TestCase(3, "ui_top_bg_0", "DashBoundSuperHard")]
    [TestCase(0, "old", "old")]
    [TestCase(4, "old", "old", TestName = "No such level")]
    public void Pictures_depend_on_the_levels_difficulty(int level, string bar, string line)
    {
        using var world = new World();
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelFiles.Folder + "ThemeInfo"] = Encoding.UTF8.GetBytes("""[{ "DisplayName": "LAND", "EpisodeType": "SEA", "LevelCount": 3 }]"""),
            [LevelDifficultyHelper.Table] = """{ "2": 1, "3": "VERY_HARD", "4": 1 }"""u8.ToArray(),
        });
        foreach (var name in (string[])["old", "ui_top_bg_0", "DashBound", "DashBoundHard", "DashBoundSuperHard"])
            world.Pictures.Add(Picture.Of(name, new Texture(1, 1)));
        var (image, sprite) = (new Image("old"), new Sprite(world.Pictures["old"]));
        foreach (var location in (LevelDiffLocation[])[LevelDiffLocation.PlayUiTop, LevelDiffLocation.PlayBoardLine])
        {
            LevelDifficultyGraphicHelper.SetGraphic(level, image, location);
            LevelDifficultyGraphicHelper.SetGraphic(level, sprite, location);
        }
        Assert.That((image.Picture?.Name, sprite.Picture?.Name), Is.EqualTo((bar, line)));
    }
}
