namespace VelModule.SpriteRoot;

/// <summary>A touch item whose sprite tells whether it is held, free, or has been pressed.</summary>
public sealed class SpriteButton : UIItem
{
    private readonly State _down = new();
    private readonly State _up = new();
    private readonly State _pressed = new();

    public string ButtonDownSprite
    {
        get => _down.Name;
        set => _down.Set(value, Sprite);
    }

    public string ButtonUpSprite
    {
        get => _up.Name;
        set => _up.Set(value, Sprite);
    }

    /// <summary>After a click.</summary>
    public string ButtonPressedSprite
    {
        get => _pressed.Name;
        set => _pressed.Set(value, Sprite);
    }

    /// <summary>One for all.</summary>
    public string spriteName
    {
        set
        {
            ButtonDownSprite = ButtonUpSprite = ButtonPressedSprite = value;
            _up.Show(Sprite);
        }
    }

    private BaseSprite? Sprite => Thing.Find<BaseSprite>();

    /// <param name="place">In the world.</param>
    /// <returns>The button that lies on top there, whatever it is that covers it.</returns>
    public static SpriteButton? HitTest(Vector2 place) => PressArea.OwnerOf(World.Current.Touch.Find("", place))?.Find<SpriteButton>();

    /// <summary>All that lie there.</summary>
    public static SpriteButton[] HitTestAll(Vector2 place) =>
        [.. World.Current.Scenes.Open.Prepend(World.Current.Scenes.Lasting)
            .SelectMany(scene => scene.Root.FindAllBelow<SpriteButton>()).Where(button => button.IsAt(place))];

    protected override void OnCreated()
    {
        base.OnCreated();
        OnDown += () => _down.Show(Sprite);
        OnUp += () => _up.Show(Sprite);
        OnClick += () => _pressed.Show(Sprite);
    }

    /// <summary>A sprite by its name, and the number that it has in the collection.</summary>
    private sealed class State
    {
        private int _id = -1;

        public string Name { get; private set; } = "";

        public void Set(string name, BaseSprite? sprite) => (Name, _id) = (name, sprite?.Collection.GetSpriteIdByName(name) ?? -1);

        public void Show(BaseSprite? sprite)
        {
            if (_id >= 0 && sprite is not null) sprite.SpriteId = _id;
        }
    }
}
