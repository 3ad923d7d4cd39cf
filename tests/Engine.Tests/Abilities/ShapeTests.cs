namespace Dovudaz.Tests.Abilities;

/// <summary>Tiles hit by each ability. Characters show the order of the hits: 0 to 9, then a to z, then A to Z.</summary>
public sealed class ShapeTests
{
    private const string Order = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    private static readonly ColorIndex Red = new(0);

    private static IEnumerable<TestCaseData> Shapes()
    {
        yield return Shape("Row", new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: false), 3, 3,
            "......./......./......./210.345/......./......./.......");
        yield return Shape("Column", new RemoveLineAbility(LineDirection.VERTICAL, includeCenter: true), 0, 0,
            "6....../5....../4....../3....../2....../1....../0......");
        yield return Shape("Cross", new RemoveCrossAbility(includeCenter: true), 3, 3, "...3.../...2.../...1.../9870abc/...4.../...5.../...6...");
        yield return Shape("Wide cross", new RemoveWideCrossAbility(), 3, 3, "..qlu../..pkt../987jabc/3210456/fedmghi/..rnv../..sow..");
        yield return Shape("Wide cross at the edge", new RemoveWideCrossAbility(), 3, 6, "3210456/987dabc/..jeo../..kfp../..lgq../..mhr../..nis..");
        yield return Shape("All eight directions", new RemoveLineAndCrossAbility(), 3, 3, "o..3..i/.n.2.h./..m1g../9870abc/..d4j../.e.5.k./f..6..l");
        yield return Shape("Neighbors", new RemoveShortCrossAbility(hasFlyAbility: true), 0, 3,
            "......./......./0....../.2...../1....../......./.......");
        yield return Shape("Diagonals", new RemoveDiagonalCrossAbility(Red), 2, 3, ".....4./9...3../.8.2.../......./.0.5.../1...6../.....7.");
        yield return Shape("Short diagonals", new RemoveShortDiagonalAbility(), 3, 1, "......./......./......./.5...2./..4.1../......./..0.3..");
        yield return Shape("Diagonals and row", new RemoveLineAndDiagonalCrossAbility(Red, FlagLineDirection.HORIZONTAL), 3, 3,
            "b.....5/.a...4./..9.3../edc.fgh/..0.6../.1...7./2.....8");
        yield return Shape("Diagonals alone", new RemoveLineAndDiagonalCrossAbility(Red, FlagLineDirection.DIAGONAL_INCREASE), 3, 3,
            "b.....5/.a...4./..9.3../......./..0.6../.1...7./2.....8");
        yield return Shape("Wide diagonals", new RemoveWideDiagonalCrossAbility(Red), 3, 3, "bh...f5/kag.e4w/.j9d3v./..ics../.l0n6t./m1o.q7u/2p...r8");
        yield return Shape("Rhombus", new RemoveRhombusBombAbility(2, isRhombus: true), 3, 3, "......./...c.../..9ab../.56078./..234../...1.../.......");
        yield return Shape("Square without corners", new RemoveRhombusBombAbility(2, isRhombus: false), 3, 3,
            "......./..ijk../.defgh./.9a0bc./.45678./..123../.......");
        yield return Shape("Small square", new RemoveAroundAbility(1, FindSquareOption.ExcludeCenter), 0, 0,
            "......./......./......./......./......./02...../.1.....");
        yield return Shape("Around a large piece", new RemoveAroundRectAbility(2, 2, 2, 2, 2, FindSquareOption.ExcludeCenter), 3, 3,
            "......./5bfjpv./4aeiou./39..nt./28..ms./17dhlr./06cgkq.");
        yield return Shape("Around without corners", new RemoveAroundRectAbility(3, 3, 1, 1, 1, FindSquareOption.ExcludeVertices), 0, 0,
            "......./......./...3.../..024../...1.../......./.......");
    }

    [TestCaseSource(nameof(Shapes))]
    public void Ability_hits_its_shape(HitAbility ability, int x, int y, string expected)
    {
        TestBoard board = new(string.Join('/', Enumerable.Repeat(".......", 7)));
        var tiles = ability.CalculateAffectedTiles(board.Session, board[x, y]);
        Assert.That(board.Map(tile => tiles.IndexOf(tile) is var index and >= 0 ? Order[index] : '.'), Is.EqualTo(expected));
        Assert.That(tiles, Is.Unique);
    }

    private static TestCaseData Shape(string name, HitAbility ability, int x, int y, string expected) =>
        new TestCaseData(ability, x, y, expected).SetName(name);
}
