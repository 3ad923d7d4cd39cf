namespace Dovudaz;

/// <summary>What a level stores of one entity, mission or setting. The record forms tell how files name it.</summary>
public abstract class Parameter
{
    /// <summary>Lists and entities inside are shared with the source unless a record says otherwise.</summary>
    public virtual Parameter Clone() => (Parameter)MemberwiseClone();

    /// <summary>Called before the record is written.</summary>
    public virtual void OnSerialize()
    {
    }

    /// <summary>Called after the record was read.</summary>
    public virtual void OnDeserialize()
    {
    }

    public virtual int CompareTo(Parameter other) => other.GetType() == GetType() ? 0 : -1;
}

/// <summary>Stands for kinds without data of their own.</summary>
public sealed class ZeroParameter : Parameter;
