/*
 * Wraps an int in a separate struct for each kind of event, so the compiler rejects a swap reason
 * where a shuffle reason is expected, while the set of values stays open. Reasons are equal when
 * their numbers are equal, so a new value needs a number that its own type doesn't use yet.
 */
namespace Dovudaz;

// Reasons for which the view shows an animation. A game can add its own values.

public readonly record struct SwapReason(int Value)
{
    /// <summary>
    /// A default SwapReason holds 0, so it equals neither NONE nor a listed reason.
    /// </summary>
    public static readonly SwapReason NONE = new(int.MinValue);
    public static readonly SwapReason USER_INPUT = new(1);
    public static readonly SwapReason ROLLBACK = new(2);
    public static readonly SwapReason CLIMBER = new(3);
    public static readonly SwapReason FOLLOWER = new(4);
    public static readonly SwapReason MERGE = new(5);
}

/// <summary>
/// Numbers count only within their type: CLIMBER is 5 here but 3 in SwapReason, so compare the
/// constants and not the bare Value.
/// </summary>
public readonly record struct MakeEntityReason(int Value)
{
    public static readonly MakeEntityReason NONE = new(int.MinValue);
    public static readonly MakeEntityReason SPREAD = new(1);
    public static readonly MakeEntityReason MATCH = new(2);
    public static readonly MakeEntityReason GROW = new(3);
    public static readonly MakeEntityReason PROPAGATE = new(4);
    public static readonly MakeEntityReason CLIMBER = new(5);
    public static readonly MakeEntityReason MAKE_COVER = new(6);
    public static readonly MakeEntityReason SPECIAL_PIECE_CREATOR_PANEL = new(7);
    public static readonly MakeEntityReason CREATE = new(8);
}

public readonly record struct ShuffleReason(int Value)
{
    public static readonly ShuffleReason NONE = new(int.MinValue);
    public static readonly ShuffleReason NO_MATCH = new(1);
    public static readonly ShuffleReason ABILITY = new(2);
}

public readonly record struct HideReason(int Value)
{
    public static readonly HideReason NONE = new(int.MinValue);
    public static readonly HideReason BOSS_MOVE = new(1);
}

public readonly record struct CreateBoosterReason(int Value)
{
    public static readonly CreateBoosterReason NONE = new(int.MinValue);
    public static readonly CreateBoosterReason BOOSTER_STEP = new(1);
    public static readonly CreateBoosterReason BONUS_TIME = new(2);
}
