namespace Dovudaz;

/// <summary>Kinds of global settings. Level files store the numbers.</summary>
public enum GlobalSettingIndex
{
    NONE = int.MinValue,
    NORMAL_PIECE = 1,
    SPAWN_PIECE = 2,
    SCORE = 3,
    CAMERA = 4,
    CASCADING = 5,
    MYSTERY = 6,
    TIME_BOMB = 7,
    DIFFICULTY = 8,
    PIECE_SPREADER = 9,
    BOSS = 10,
    REVERSE_GRAVITY = 11,
    BOOSTER = 12,
}

/// <summary>A rule for a whole level, with the data that the level stores for it.</summary>
public abstract class GlobalSetting(GlobalSettingIndex index, IGameInitializer initializer)
{
    public GlobalSettingIndex Index { get; } = index;

    /// <summary>A level can have only one setting of this kind.</summary>
    public bool Exclusive => Index is not (GlobalSettingIndex.SPAWN_PIECE or GlobalSettingIndex.BOSS or GlobalSettingIndex.BOOSTER);

    protected IGameInitializer Initializer { get; } = initializer;

    public virtual GlobalSetting Clone() => (GlobalSetting)MemberwiseClone();

    /// <summary>Returns true if <paramref name="other"/>, which was read from a level, contains the data for this setting.</summary>
    public virtual bool IsEqual(GlobalSetting? other) => other?.Index == Index;

    /// <summary>Called when the setting has received its data from the level.</summary>
    public virtual void InitializeAfterLoad(IGameController controller)
    {
    }

    /// <summary>Called when the whole level is loaded.</summary>
    public virtual void AfterInitialize(IGameController controller)
    {
    }

    public virtual void OnStartGame(IPlayGameController controller)
    {
    }

    public virtual void OnStartNewTurn(IPlayGameController controller)
    {
    }

    public abstract void SetParameter(Parameter? parameter);

    public abstract Parameter GetParameter();

    public abstract Type GetParameterType();
}

public abstract class GlobalSettingWithParameter<T>(GlobalSettingIndex index, IGameInitializer initializer, T parameter)
    : GlobalSetting(index, initializer) where T : Parameter
{
    public T Parameter { get; private set; } = parameter;

    public override GlobalSetting Clone()
    {
        var clone = (GlobalSettingWithParameter<T>)base.Clone();
        clone.Parameter = (T)Parameter.Clone();
        return clone;
    }

    public override void SetParameter(Parameter? parameter) => Parameter = parameter as T ?? Parameter;

    public override Parameter GetParameter() => Parameter;

    public override Type GetParameterType() => typeof(T);
}
