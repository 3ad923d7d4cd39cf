using static Dovudaz.EntityIndex;

namespace Custom.Tests;

/// <summary>Checks that the tables know all kinds of objects. Pictures are checked by the tests of the board.</summary>
public sealed class KindTests
{
    /// <summary>Kinds that level texts have no symbol for, such as editor tools, the icons of goals and thick jelly.</summary>
    private static readonly EntityIndex[] WithoutSymbol =
    [
        NONE, TILE_MODIFIER, DROP_DIRECTION_MODIFIER, BLANK_MODIFIER, ERASE_PIECE_MODIFIER, DUMMY, MULTI_ENTITY, SCORE_DISPLAYER, FOLLOWER_ADD_MOVE_PIECE,
        PROPAGATE_PIECE,
    ];

    /// <summary>Kinds that the engine supports, but this game doesn't use.</summary>
    private static readonly EntityIndex[] OfOtherGames =
    [
        FIXED_DURABLE_COLOR_BLOCKER_PIECE, DESTROY_WITH_SHADE_BLOCKER_PIECE, FIXED_SPECIAL_RECT_BLOCKER_PIECE, MOVABLE_SPECIAL_BLOCKER_PIECE,
        MOVABLE_DESTROY_WITH_SHADE_BLOCKER_PIECE, REGENERATE_BLOCKER_PIECE, MOVABLE_COLOR_BLOCKER_PIECE, HIT_REACTION_MOBILITY_CHANGEABLE_BLOCKER_PIECE,
        MOVABLE_TURN_INVINCIBLE_BLOCK_PIECE, DESTROY_WITH_SPREAD_TREASURE_PIECE, COLLECT_MISSION_PIECE, HIT_MISSION_BLOCKER_PIECE, MULTI_COLOR_BLOCKER_PIECE,
        PERMANENT_RECHARGEABLE_BLOCKER_PIECE, PASSABLE_BLOCKER_LOCK, COLLECT_COLOR_LOCK, BOSS_PIECE, MOVING_MOLE_PIECE, PERMANENT_NORMAL_PIECE_SPREADER,
        MISSION_ENTITY_SPREADER, REVERSE_GRAVITY_PANEL, REVERSE_GRAVITY_FILL_PIECE, REVERSE_GRAVITY_ENTRANCE_PORTAL, REVERSE_GRAVITY_EXIT_PORTAL,
    ];

    private static readonly IEnumerable<EntityIndex> Written = Legend.Rows.Select(row => row.Template.Index).Distinct();

    [Test]
    public void Every_kind_has_a_symbol_in_a_legend() =>
        Assert.That(Enum.GetValues<EntityIndex>().Except(Written), Is.EquivalentTo(WithoutSymbol));

    [Test]
    public void Every_kind_is_used_in_this_game_or_listed_as_unused() =>
        Assert.That(Written.Except(new CustomGameInitializer().EntityTemplates.Keys), Is.EquivalentTo(OfOtherGames));
}
