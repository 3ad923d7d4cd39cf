namespace Utility;

/// <summary>The seasons of the game. All of them are over.</summary>
public static class SeasonHelper
{
    // In local time; the ends are no longer part of them.

    public static readonly DateTime HolidayEventStartDate = new(2022, 12, 16);
    public static readonly DateTime HolidayEventEndDate = new(2023, 1, 1);
    public static readonly DateTime NewYearEventStartDate = new(2023, 1, 1);
    public static readonly DateTime NewYearEventEndDate = new(2023, 1, 16);
    public static readonly DateTime ValentineEventStartDate = new(2023, 2, 6);
    public static readonly DateTime ValentineEventEndDate = new(2023, 2, 20);
    public static readonly DateTime NewSpringEventStartDate = new(2023, 2, 27);
    public static readonly DateTime NewSpringEventEndDate = new(2023, 3, 27);

    /// <summary>The only one that still looks at the calendar.</summary>
    public static bool CheckNewSpringEvent() => DateTimeWrapper.Now >= NewSpringEventStartDate && DateTimeWrapper.Now < NewSpringEventEndDate;

    /// <summary>What the running season pays with; null when none is on.</summary>
    public static string? Coin => CheckNewSpringEvent() ? "newspring_coin_2023" : null;
}
