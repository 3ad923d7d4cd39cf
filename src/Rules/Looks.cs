namespace Custom;

// Variants (display types) of entities. Level files store the numbers.

public enum TreasureType
{
    Ball = 0,
    RubberDuck = 1,
    TeddyBear = 2,
    Tube = 3,
    ToyTop = 4,
    WoodenHorse = 5,

    /// <summary>Stands for all types. New treasures get a type that the goals ask for.</summary>
    ALL = 7,
}

public enum CaptiveType
{
    Duck = 1,
    Emerald = 2,
}

public enum MovableBlockerType
{
    Doughnut = 0,
    Egg = 1,
}

public enum GroupBlockerType
{
    Beige = 0,
    Mint = 1,
}

public enum SpinHitType
{
    Cake = 0,
    FruitPizza = 1,
}

public enum PortalType
{
    Visible = 0,
    Invisible = 1,
}
