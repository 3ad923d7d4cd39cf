namespace Tarnwick;

/// <summary>Flags that the server sets for individual players. Bits 8 to 11 hold the frequency of ads.</summary>
[Flags]
internal enum UserLevel
{
    DEFAULT_USER_LV = 1 << 10, // normal frequency of ads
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
