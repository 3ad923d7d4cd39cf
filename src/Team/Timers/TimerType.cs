using VelModule.Utility;

namespace VelModule.TimeUtility;

/// <summary>Type of a timer. There is at most one timer of each type.</summary>
public sealed class TimerType(int val, string name) : EnumAlt<TimerType>(val, name);
