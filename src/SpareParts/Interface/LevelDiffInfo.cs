namespace Custom;

/// <summary>Places round the board that may look different in hard levels.</summary>
public enum LevelDiffLocation { PlayUiTop, PlayUiTopMiddle, PlayBoardLine, PlayBoosterBg }

/// <summary>A picture of the interface, or one with which a part of the world is painted.</summary>
public enum LevelDiffInfoType { Sprite, Material }

/// <param name="Name">Of the picture.</param>
public sealed record LevelDiffInfoField(LevelDiffLocation Location, string Name, LevelDiffInfoType LevelDiffInfoType);

/// <summary>How levels of one difficulty look at these places. Null where there is nothing of that kind.</summary>
public sealed record LevelDiffInfo(params IReadOnlyList<LevelDiffInfoField> InfoFields)
{
    public Picture? GetSprite(LevelDiffLocation location) => Find(location, LevelDiffInfoType.Sprite);

    public Picture? GetMaterial(LevelDiffLocation location) => Find(location, LevelDiffInfoType.Material);

    private Picture? Find(LevelDiffLocation location, LevelDiffInfoType type) =>
        InfoFields.FirstOrDefault(field => field.Location == location && field.LevelDiffInfoType == type) is { } found
            ? World.Current.Pictures.Find(found.Name)
            : null;
}
