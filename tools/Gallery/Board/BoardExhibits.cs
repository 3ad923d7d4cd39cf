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

    public static readonly Exhibit[] All =
    [
        new("board/plain", "a board of fruits plays itself", world => PlayedBoard.Show(world, Plain), Seconds: 0.3f),
    ];
}
