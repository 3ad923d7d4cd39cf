using System.Globalization;

namespace Custom;

/// <summary>Placeholders in braces for the names of pictures and effects in a <see cref="PieceLook"/>.</summary>
public static class LookPlaceholders
{
    private static readonly string[] Colors = [.. CustomColorIndex.Names.Select(name => name.ToLowerInvariant()), "skyblue"];

    private static readonly Dictionary<string, Func<Entity, string>> States = new()
    {
        // Placeholders that depend on the number of hits left
        ["stage"] = entity => Text(StageOf(entity)), // number of the entity's picture: the hits left, or the highest number that has a picture
        ["left"] = entity => Text(HitsLeft(entity)),
        ["broken"] = entity => Text(BrokenStageOf(entity)), // number of the picture that the entity had before the current hit
        ["nth"] = entity => BrokenStageOf(entity) switch { 1 => "1st", 2 => "2nd", 3 => "3rd", var stage => $"{stage}th" },
        ["padlock"] = entity => HitsLeft(entity) == 2 ? "01" : "",
        ["lit"] = entity => HitsLeft(entity) > 0 ? "off" : "on",
        ["filled"] = entity => entity is FillColorPiece jar ? Text(jar.DURABILITY_MAX - jar.Durability) : "",
        ["mood"] = entity => entity is PermanentPieceSpreader { Durability: < 3 and var left } ? Text(left - 1) : "2",

        // Placeholders that depend on the variant, size or contents of the entity
        ["type"] = entity => Text(entity.DisplayType),
        ["line"] = entity => entity is LinePiece { LineDirection: LineDirection.VERTICAL } ? "vertical" : "horizontal",
        ["orientation"] = entity => entity is LinePiece { LineDirection: LineDirection.VERTICAL } ? "standing" : "lying",
        ["load"] = entity => (entity as FlyAwayPiece)?.DepartureAbility switch
        {
            RemoveLineWithSpreadAbility => "line_",
            RemoveRhombusBombWithSpreadAbility => "bomb_",
            _ => "",
        },
        ["moves"] = entity => entity is AddMovePiece piece ? Text(piece.Move) : "",
        ["group"] = entity => entity is IGroup group ? Text(group.Group) : "",
        ["pair"] = entity => entity is Portal portal ? Text(PairOf(portal)) : "",
        ["toy"] = entity => entity is IRect { Width: var width, Height: var height } && width != height ? "img_rabbittoy" : "img_teddy",
        ["size"] = entity => entity is IRect rect ? $"{Text(rect.Width)}x{Text(rect.Height)}" : "",

        // Placeholders that depend on directions and paths
        ["direction"] = entity => entity is IDirection directed ? directed.Direction.ToString().ToLowerInvariant() : "",
        ["bend"] = entity => IsBend(entity) ? "curve" : "line",
        ["belt"] = entity => entity is IConveyor belt && FreeSideOf(belt).IsStraight() ? Text(belt.TargetIndex % 10) : "",
        ["track"] = entity => entity is not IPath path ? "" : path.Type is PathType.BEGIN or PathType.END ? "1" : IsBend(entity) ? "3" : "2",
        ["quarter"] = entity =>
            entity is IPath path && path.Input.IsStraight() ? Text((4 - (int)path.Input / 2 + (entity is ClockwiseConveyor ? 1 : 0)) % 4) : "",
        ["key"] = entity => entity is not IPath path ? "" : path.Type is PathType.SINGLE ? "0" : Text((int)path.Type + 1),
        ["box"] = entity => entity is IPath { Type: PathType.BEGIN or PathType.SINGLE } ? "controller" : "",
    };

    /// <param name="name">Name with placeholders. {c} stands for the first letter of the color, {color} for its name, and {Color} for the
    /// name with a capital letter.</param>
    /// <param name="color">Color for the placeholders. Null for the entity's own color.</param>
    public static string Fill(string name, Entity entity, ColorIndex? color = null)
    {
        var start = name.IndexOf('{');
        if (start < 0) return name;
        var end = name.IndexOf('}', start);
        var placeholder = name[(start + 1)..end];
        var colorName = NameOf(color ?? ColorOf(entity));
        var value = placeholder switch
        {
            "c" => colorName == NameOf(ColorIndex.RANDOM) ? colorName : colorName[..1], // "random" isn't shortened, because "r" stands for red
            "color" => colorName,
            "Color" => char.ToUpperInvariant(colorName[0]) + colorName[1..],
            _ => States[placeholder](entity),
        };
        return Fill(name[..start] + value + name[(end + 1)..], entity, color);
    }

    public static ColorIndex ColorOf(Entity entity) => entity is IColor colored ? colored.Color : entity.GetColor();

    /// <summary>Returns the colors that a collector, such as a stump, still needs; -1 for those that it already has.</summary>
    public static IReadOnlyList<int> ColorsOf(Entity collector) => (collector.GetParameter() as ColorListAndRectParameter)?.ColorIndices ?? [];

    public static bool IsBend(Entity entity) => entity is IPath { Input: var from, Output: var to }
        && from.IsStraight() && to.IsStraight() && ((int)from - (int)to) % 4 != 0;

    /// <summary>Returns the side on which a conveyor starts or ends without joining another one. NONE if it does neither on this tile.</summary>
    public static Direction FreeSideOf(IConveyor belt) => belt switch
    {
        { Type: PathType.BEGIN, Input: Direction.NONE } => belt.Output.Opposite(),
        { Type: PathType.END, Output: Direction.NONE } => belt.Input.Opposite(),
        _ => Direction.NONE,
    };

    /// <summary>Returns the number of the picture, from 0 to 9, that both portals of a pair share.</summary>
    public static int PairOf(Portal portal) => Math.Abs(portal.TargetIndex % 10);

    // Entities with more hits than pictures use the picture for the most hits.
    private static int StageOf(Entity entity) => Math.Clamp(HitsLeft(entity), 1, PieceLooks.Of(entity).Stages);

    private static int BrokenStageOf(Entity entity) => Math.Clamp(HitsLeft(entity) + 1, 1, PieceLooks.Of(entity).Stages);

    private static int HitsLeft(Entity entity) => (entity as IDurability)?.Durability ?? 0;

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string NameOf(ColorIndex color) =>
        color == ColorIndex.RANDOM ? "random"
        : color == ColorIndex.ALL ? "all"
        : color.IsReal && color.Value < Colors.Length ? Colors[color.Value]
        : "no_color";
}
