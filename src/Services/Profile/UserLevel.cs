namespace Tarnwick;

/// <summary>What is different for some players, a bit each. Four more tell how many adverts they see.</summary>
[Flags]
internal enum UserLevel
{
    Default = 1 << 10, // as many adverts as usual
    IapWhale = 1 << 14,
    BigMouth = 1 << 22,
    EchoInput = 1 << 23,
    DummyAd = 1 << 24,
    AdTest = 1 << 26,
    EnableCheat = 1 << 27,
    LogRemote = 1 << 28,
    LogLocal = 1 << 29,
    SuperUser = 1 << 30,
}
