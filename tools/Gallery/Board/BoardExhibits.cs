/*
 * Builds the exhibits for single kinds of pieces, for pages with all kinds, and for two boards
 * that play themselves. The kinds come from the templates of the game, without modifiers, so a new
 * template gets its exhibits with no change here. Pieces with all their animations go through
 * PieceSpot.Pages to PieceShow, while goals and waiting pieces are drawn directly on a canvas by
 * ViewFactory, without a game session.
 */
using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

internal static class BoardExhibits
{
    private const string Plain = """
        +++++++++
        fbdafbcda
        ccbeadfbc
        abdfcbaed
        dfaebcdfa
        bcefdaebc
        eadbcfadb
        cfbadecfe
        adcfebdac
        fbeadcbfd
        """;

    private const string Specials = """
        + + + + + + + + +
        f b -d a :f b c :2d a
        c :c b e %  d f b c
        a b |d f :2c b a e d
        d f a e ^b c d :3f a
        b #6 e f d a e #5 c
        e a *d #4 c f Xa d b
        c f b a d e #3 f e
        #1 d c f #2 b d a c
        f b e a d c b #6 d
        """;

    /// <summary>
    /// Must stay above All: static fields are initialized in the order of the text, and All reads
    /// this one.
    /// </summary>
    private static readonly Dictionary<EntityIndex, Entity> Kinds =
        new CustomGameInitializer().EntityTemplates.Where(kind => kind.Value is not BaseModifier).ToDictionary();

    /// <summary>
    /// The names of the single exhibits are made from Index, so DistinctBy prevents two templates
    /// with the same Index from producing the same name. The sheets still show both.
    /// </summary>
    public static readonly Exhibit[] All =
    [
        .. Kinds.Values.DistinctBy(kind => kind.Index).Select(ExhibitOf),
        .. PieceSpot.Pages(Kinds.Values).Select((page, number) => new Exhibit(
            $"pieces/sheet/{number + 1}", $"{page[0].Entity.Index} to {page[^1].Entity.Index}", world => PieceShow.Show(world, page), Seconds: 0.5f)),
        new("pieces/pancake", "pancakes on griddles of any size; keys M, H, G, D, F",
            world => PieceShow.Show(world, PieceSpot.Pages([new Pancake(2, 2), new Pancake(3, 2), new Pancake(4, 4)])[0]), Seconds: 1.7f),
        Exhibit.OnCanvas("pieces/goals", "how pieces look in the list of goals, in one color and for any color", ShowGoals, 0.2f),
        Exhibit.OnCanvas("pieces/waiting", "pieces with an idle animation", ShowWaiting, 3),
        new("board/plain", "a board of fruits, played automatically", world => PlayedBoard.Show(world, Plain), Seconds: 0.3f),
        new("board/specials", "a board of fruits, special pieces and snow, played automatically", world => PlayedBoard.Show(world, Specials), Seconds: 0.3f),
    ];

    /// <summary>
    /// Takes just the first page of the kind's variants. An index written NORMAL_CONVEYOR would
    /// give the name "pieces/normal-conveyor".
    /// </summary>
    private static Exhibit ExhibitOf(Entity kind) => new(
        $"pieces/{kind.Index.ToString().ToLowerInvariant().Replace('_', '-')}",
        "made, hit, gathered in one tile, destroyed, flying to a goal; keys M, H, G, D, F",
        world => PieceShow.Show(world, PieceSpot.Pages([kind])[0]),
        Seconds: 4);

    private static void ShowGoals(Thing canvas)
    {
        var goals = Kinds.Values.SelectMany(kind => kind is IColor ? [kind, WithColor(kind, ColorIndex.ALL)] : new[] { kind }).ToArray();
        for (var i = 0; i < goals.Length; i++)
        {
            // Ten cells per row, 70 apart and centered on zero. Goal 23 is in column 3 of row 2,
            // so x is 210 - 315 = -105 and y is 580 - 180 = 400.
            var cell = new Thing("Goal") { Position = new(i % 10 * 70 - 315, 580 - i / 10 * 90) };
            canvas.Add(cell);
            // A goal whose color is still RANDOM is drawn in color 1; the copies with ALL stay as
            // they are.
            var goal = goals[i] is IColor colored && colored.Color == ColorIndex.RANDOM ? WithColor(goals[i], new(1)) : goals[i];
            ViewFactory.CreateEntityView(cell, null, goal, DrawMode.MISSION_FOR_PLACEMENT);
        }
    }

    private static void ShowWaiting(Thing canvas)
    {
        EffectLibrary.Register(canvas.World);
        Entity[] pieces = [new CustomRainbowPiece(), .. FruitColor.All.Select((_, color) => new FlyAwayPiece(new(color)))];
        for (var i = 0; i < pieces.Length; i++)
        {
            var cell = new Thing("Cell") { Position = new(i % 3 * 76 - 76, 84 - i / 3 * 84) };
            canvas.Add(cell);
            ViewFactory.CreateEntityView(cell, null, pieces[i], DrawMode.GAME);
        }
    }

    private static Entity WithColor(Entity kind, ColorIndex color)
    {
        // The templates in Kinds are shared by the exhibits, so the color is set on a clone. The
        // cast fails for a kind that isn't an IColor.
        var copy = kind.Clone();
        ((IColor)copy).Color = color;
        return copy;
    }
}
