namespace Custom;

/// <summary>Names of objects for level designers.</summary>
public static class EntityNames
{
    private static readonly string[] Fruits = ["Strawberry", "Lemon", "Pear", "Blueberry", "Grapes", "Orange"]; // by color number

    private static readonly Dictionary<EntityIndex, PieceKind> Names = Kinds.All.ToDictionary(kind => kind.Index);

    /// <summary>Returns the name with the color, and the number of hits if it needs more than one.</summary>
    public static string Of(Entity entity)
    {
        var name = entity switch
        {
            TileModifier { Visible: true } => "Open tile",
            TileModifier { CanPassPiece: true } => "Hidden tile, through which pieces fall",
            TileModifier => "No tile",
            DropDirectionModifier modifier => $"Pieces fall out here: {modifier.DropDirection}".ToLowerInvariant(),
            ErasePieceModifier => "Takes the piece away",
            _ => Names.GetValueOrDefault(entity.Index) is { } kind ? kind.Variants.GetValueOrDefault(entity.DisplayType, kind.Name)
                : $"{entity.Index}".Replace("_PIECE", "").Replace('_', ' ').ToLowerInvariant(), // objects that only other games use have no entry in the table
        };
        name = char.ToUpperInvariant(name[0]) + name[1..];
        if (ColorOf(entity) is { IsReal: true, Value: var color } && color < Fruits.Length)
            name = entity.Index == EntityIndex.NORMAL_PIECE ? Fruits[color] : $"{name}, {CustomColorIndex.Names[color].ToLowerInvariant()}";
        if (entity is LinePiece { LineDirection: LineDirection.HORIZONTAL or LineDirection.VERTICAL } line)
            name += line.LineDirection == LineDirection.HORIZONTAL ? ", clears a row" : ", clears a column";
        return entity is IDurability { Durability: > 1 and var hits } ? $"{name}, {hits} hits" : name;
    }

    public static string OfFruit(int color) => Fruits.ElementAtOrDefault(color) ?? $"Color {color}";

    private static ColorIndex ColorOf(Entity entity) => entity is IColor colored ? colored.Color : entity.GetColor();
}
