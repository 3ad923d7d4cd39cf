namespace Tarnwick.Promotion;

/// <summary>How much room a banner has. None leaves it to whoever shows it.</summary>
public enum AdSize { None = 0, Banner = 1, MediumRectangle = 2, IABBanner = 3, Leaderboard = 4, SmartBanner = 5, AdaptiveBanner = 6 }
