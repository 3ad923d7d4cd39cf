using Coppermere.Gallery.Screens;

namespace Coppermere.Gallery;

/// <summary>All that can be looked at.</summary>
internal static class Exhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        new("pages", PagesDemo.Show),
        new("popups", PopupsDemo.Show),
        new("screen-lock", ScreenLockDemo.Show),
        new("pool", PoolDemo.Show, Seconds: 5),
    ];

    public static Exhibit? Find(string name) => All.FirstOrDefault(exhibit => exhibit.Name == name);
}
