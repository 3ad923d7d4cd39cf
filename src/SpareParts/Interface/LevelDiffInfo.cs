namespace Custom;

/// <summary>Places around the board that may look different in hard levels.</summary>
public enum LevelDiffLocation { PlayUiTop, PlayUiTopMiddle, PlayBoardLine, PlayBoosterBg }

/// <summary>Where a picture is shown: Sprite in the interface, Material in the world.</summary>
public enum LevelDiffInfoType { Sprite, Material }

/// <param name="Name">Name of the picture to show at this place.</param>
public sealed record LevelDiffInfoField(LevelDiffLocation Location, string Name, LevelDiffInfoType LevelDiffInfoType);

/// <summary>Pictures for levels of one difficulty. The methods return null for places without a picture.</summary>
public sealed record LevelDiffInfo(params IReadOnlyList<LevelDiffInfoField> InfoFields)
{
    public Picture? GetSprite(LevelDiffLocation location) => Find(location, LevelDiffInfoType.Sprite);

    public Picture? GetMaterial(LevelDiffLocation location) => Find(location, LevelDiffInfoType.Material);

    private Picture? Find(LevelDiffLocation location, LevelDiffInfoType type) =>
        InfoFields.FirstOrDefault(field => field.Location == location && field.LevelDiffInfoType == type) is { } found
            ? World.Current.Pictures.Find(found.Name)
            : null;
}
