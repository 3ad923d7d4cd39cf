namespace Tarnwick;

/// <summary>What is different for some players, a bit each.</summary>
[Flags]
internal enum UserLevel
{
    Default = 1 << 10, // it says nothing, but a stored level is never 0
    IapWhale = 1 << 14,
    BigMouth = 1 << 22,
    EchoInput = 1 << 23,
    EnableCheat = 1 << 27,
    LogLocal = 1 << 29,
}
