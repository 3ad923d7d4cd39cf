namespace Dovudaz.Tests.Abilities;

/// <summary>Abilities that extend spread (a floor cover) to the tiles that they hit.</summary>
public sealed class SpreadTests
{
    private static readonly ColorIndex Red = new(0);

    // An "s" marks a tile with spread. The ability is activated in the center.
    [TestCase("line", "......./......./....s../......./.......", "......./......./....sss/......./.......",
        TestName = "An arm carries spread on from the first tile that has it")]
    [TestCase("line", "......./......./...s.../......./.......", "......./......./sssssss/......./.......",
        TestName = "All arms carry spread from the center")]
    [TestCase("cross", "...s.../......./...s.../......./.......", "...s.../...s.../sssssss/...s.../...s...",
        TestName = "A cross carries spread in all directions")]
    [TestCase("bomb", "......./......./..s..../......./.......", "......./..s.s../.ss..../..s.s../.......",
        TestName = "A bomb without a center carries spread from its left arm to the corners")]
    [TestCase("big bomb", "......./......./..s..../......./.......", "......./......./sss..../......./.......",
        TestName = "A bomb with a center doesn't carry spread to the corners")]
    [TestCase("wide cross", "......./....s../......./......./.......", "......./....sss/......./......./.......",
        TestName = "A wide cross carries spread within a row")]
    [TestCase("square", "......./......./....s../......./.......", "....ss./....ss./....ss./....ss./....ss.",
        TestName = "A square carries spread outward")]
    public void Ability_carries_spread(string kind, string before, string after)
    {
        RemoveWithSpread ability = kind switch
        {
            "line" => new RemoveLineWithSpreadAbility(LineDirection.HORIZONTAL, Red, includeCenter: true),
            "cross" => new RemoveCrossWithSpreadAbility(hitCenter: true, RemoveCrossWithSpreadAbility.DISPLAY_BOOSTER),
            "bomb" => new RemoveRhombusBombWithSpreadAbility(Red, 2, isRhombus: true, includeCenter: false),
            "big bomb" => new RemoveRhombusBombWithSpreadAbility(Red, 3, isRhombus: false, includeCenter: true),
            "wide cross" => new RemoveWideCrossWithSpreadAbility(),
            _ => new RemoveSquareWithSpreadAbility(2),
        };
        TestBoard board = new(before.Replace('s', '.'));
        foreach (var tile in board.Session.Tiles)
        {
            if (before.Split('/')[^(tile.Y + 1)][tile.X] == 's') tile.AddOrUpdateEntity(new Spread());
        }

        board.Use(ability, board[3, 2]);
        Assert.That(board.Map(tile => tile.HasSpread() ? 's' : '.'), Is.EqualTo(after));
    }

    [TestCase("-a -b", 1)]
    [TestCase("% %", 0)]
    public void Merge_uses_the_colors_of_its_pieces_and_one_random_number(string rows, int randomNumbers)
    {
        TestBoard board = new(rows);
        var random = board.Session.Random;
        foreach (var ability in new RemoveWithSpread[] { new RemoveCrossWithSpreadAbility(true, 0), new RemoveWideCrossWithSpreadAbility() })
        {
            var before = random.ReferenceCount;
            var piece = board[0, 0].Piece!.Index;
            ability.OnMerge(board.Session, new(piece, piece, ability, removePiece: true) { MergeTiles = [board[0, 0], board[1, 0]] });
            Assert.That(random.ReferenceCount - before, Is.EqualTo(randomNumbers));
            if (ability is RemoveCrossWithSpreadAbility cross)
                Assert.That(cross.Colors.Select(color => color.Value), Is.EqualTo(randomNumbers == 0 ? [] : new[] { 0, 1 }));
            else Assert.That(((IColor)ability).Color.IsReal, Is.EqualTo(randomNumbers == 1));
        }
    }
}
