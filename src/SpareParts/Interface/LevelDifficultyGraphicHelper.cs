using Coppermere.Player;

namespace Custom;

/// <summary>Changes the pictures around the board in hard levels. Places without a special picture stay as they are.</summary>
public static class LevelDifficultyGraphicHelper
{
    private static readonly Dictionary<Difficulty, LevelDiffInfo> Infos = new()
    {
        [Difficulty.NORMAL] = WithLine("DashBound"),
        [Difficulty.HARD] = WithLine("DashBoundHard"),
        [Difficulty.VERY_HARD] = WithLine("DashBoundSuperHard"),
    };

    /// <returns>Null if there is no such level.</returns>
    public static LevelDiffInfo? GetLevelDiffInfo(int level) =>
        level > 0 && level <= ThemeInfo.Current.MaxLevel ? Infos.GetValueOrDefault(LevelDifficultyHelper.GetLevelDifficulty(level)) : null;

    public static void SetGraphic(int level, Image image, LevelDiffLocation location)
    {
        if (GetLevelDiffInfo(level)?.GetSprite(location) is { } picture) image.Picture = picture;
    }

    public static void SetGraphic(int level, Sprite renderer, LevelDiffLocation location)
    {
        if (GetLevelDiffInfo(level)?.GetMaterial(location) is { } picture) renderer.Picture = picture;
    }

    private static LevelDiffInfo WithLine(string name) => new(
        new(LevelDiffLocation.PlayUiTop, "ui_top_bg_0", LevelDiffInfoType.Sprite),
        new(LevelDiffLocation.PlayUiTopMiddle, "ui_top_bg_2", LevelDiffInfoType.Sprite),
        new(LevelDiffLocation.PlayBoardLine, name, LevelDiffInfoType.Material),
        new(LevelDiffLocation.PlayBoosterBg, "ui_bottom_bg", LevelDiffInfoType.Sprite));
}
