namespace Tarnwick;

/// <summary>What is different for some players, a bit each. Four more tell how many adverts they see.</summary>
[Flags]
internal enum UserLevel
{
    DEFAULT_USER_LV = 1 << 10, // as many adverts as usual
    IAP_WHALE = 1 << 14,
    BIG_MOUTH = 1 << 22,
    ECHO_INPUT = 1 << 23,
    DUMMY_AD = 1 << 24,
    AD_TEST = 1 << 26,
    ENABLE_CHEAT = 1 << 27,
    LOG_REMOTE = 1 << 28,
    LOG_LOCAL = 1 << 29,
    SUPERUSER = 1 << 30,
}
