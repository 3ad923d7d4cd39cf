namespace Tarnwick.Promotion;

/// <summary>Size of a banner ad. None leaves the size to the ad network.</summary>
public enum AdSize { None = 0, Banner = 1, MediumRectangle = 2, IABBanner = 3, Leaderboard = 4, SmartBanner = 5, AdaptiveBanner = 6 }
