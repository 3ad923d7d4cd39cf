using VelModule.Utility;

namespace VelModule.TimeUtility;

/// <summary>What a timer is for. There is one of each.</summary>
public sealed class TimerType(int val, string name) : EnumAlt<TimerType>(val, name);
