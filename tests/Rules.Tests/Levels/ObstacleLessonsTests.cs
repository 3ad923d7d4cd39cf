using static Dovudaz.EntityIndex;

namespace Custom.Tests.Levels;

/// <summary>Lessons about obstacles light up the cells on which these lie.</summary>
public sealed class ObstacleLessonsTests
{
    // The columns in each row, from the lowest row up.
    [TestCase(21, BLOCKER_LOCK, "012345678/1234567/23456/345/23456/26/23456")]
    [TestCase(31, UNMOVABLE_MATCH_LOCK, "0246/135////135")]
    [TestCase(41, MOVABLE_BLOCKER_PIECE, "1256/012567/012567/012567/012567/012567/012567/1256")]
    [TestCase(61, GROW_PIECE, "01234567/0167/123456")]
    [TestCase(81, GENERATE_GROW_PIECE, "////4")]
    [TestCase(101, TIME_BOMB_PIECE, "/26/4/17///4")]
    [TestCase(121, MYSTERY_PIECE, "1256/012567/012567/012567/012567/012567/012567/1256")]
    [TestCase(141, CHAMELEON_PIECE, "01478/2356/01478/2356")]
    [TestCase(161, CLOCKWISE_CONVEYOR, "/12/12////12/12")]
    [TestCase(161, COUNTER_CLOCKWISE_CONVEYOR, "/67/67////67/67")]
    [TestCase(181, FIXED_BLOCKER_PIECE, "23456/23456/0178/0178/0178/0178/0178")]
    [TestCase(201, HIT_ALL_PIECE, "/1256/1256/0167/0167/34/34")]
    [TestCase(221, FIXED_COLOR_BLOCKER_PIECE, "123456/01234567/01234567//123456")]
    [TestCase(241, TOP_WALL, "/1267/17/4/17/17/345")]
    [TestCase(261, PASS_THROUGH_MATCH_LOCK, "26/246/246/246/26/246/246/246/26")]
    [TestCase(281, FIXED_SPECIAL_BLOCKER_PIECE, "1234567/08/08/08/048/08/08")]
    [TestCase(301, CLIMBER_PIECE, "048")]
    public void Obstacles_lie_where_their_lesson_points(int level, EntityIndex kind, string rows)
    {
        using var session = LevelFile.Load(level);
        var cells = rows.Split('/').SelectMany((columns, y) => columns.Select(column => (column - '0', y)));
        Assert.That(session.Tiles.Where(tile => tile.HasEntity(kind)).Select(tile => (tile.X, tile.Y)), Is.EquivalentTo(cells));
    }
}
