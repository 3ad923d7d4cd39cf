using Custom;
using Dovudaz;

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

    public static readonly Exhibit[] All =
    [
        .. Legend.Rows.Where(row => PieceLooks.Kinds.Contains(row.Template.Index)).Select(ShowOf),
        .. PieceSheet.All,
        new("board/plain", "a board of fruits plays itself", world => PlayedBoard.Show(world, Plain), Seconds: 0.3f),
        new("board/specials", "a board of fruits, special pieces and snow plays itself", world => PlayedBoard.Show(world, Specials), Seconds: 0.3f),
    ];

    private static Exhibit ShowOf(LegendRow row)
    {
        var name = row.Template.Index.ToString().ToLowerInvariant().Replace('_', '-');
        return new($"pieces/{name}{(row.Symbol == "|" ? "-upright" : "")}", "made, hit, gathered and destroyed; keys M, H, G, D", world => PieceShow.Show(world, row), Seconds: 4);
    }
}
