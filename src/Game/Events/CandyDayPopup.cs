namespace Custom;

/// <summary>Shows a basket that fills with the fruits of the day.</summary>
public sealed class CandyDayPopup : CollectEventPopup
{
    public static readonly PopupKind<bool> Kind = new(nameof(CandyDayPopup), () => new CandyDayPopup());

    private readonly Image _basket = new() { TakesTouches = false };
    private readonly Image _ribbon = new("basket_ribbon") { TakesTouches = false };
    private readonly Image _fruit = new() { TakesTouches = false, Shape = ImageShape.Fitted };

    private CandyDayPopup() : base(CandyDayManager.Instance)
    {
        Board = new("title_fruits_day", "Fruits' Day", GameText.OnGreen, y: 438, scale: 1.1f);
        Scene.Add(new Thing("Field", Box.Fill(), new Image("event_field_green") { TakesTouches = false }));
        Scene.Add(new Thing("Basket", new Box(345, 299), _basket) { new Thing("Ribbon", Box.Fill(), _ribbon) });
        Scene.Add(new Thing("Fruit", new Box(96, 96, 190, -100), _fruit));
    }

    protected override string Describe()
    {
        var (day, fruit) = (CandyDayManager.Instance, Fruit.Of(CandyDayManager.Instance));
        _basket.Picture = World.Pictures[day.IsClearCurrentQuest ? "basket_full" : day.CurrentProgress >= day.GoalCount / 3 ? "basket_half" : "basket_empty"];
        _ribbon.Tint = fruit.Color;
        _fruit.Picture = World.Pictures[fruit.Picture];
        return $"Collect {day.GoalCount} {fruit.Plural}\nand earn delicious rewards!";
    }
}
