namespace Utility;

public enum TimerDisplayFormat { Default, Event, Bundle, Reward, Heart }
