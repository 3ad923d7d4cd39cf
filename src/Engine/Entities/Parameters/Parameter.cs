namespace Dovudaz;

/// <summary>Data that a level stores for an entity, a mission or a setting. The record forms define its names in files.</summary>
public abstract class Parameter
{
    /// <summary>Creates a copy. It shares lists and entities with the original, unless a class overrides this method.</summary>
    public virtual Parameter Clone() => (Parameter)MemberwiseClone();

    /// <summary>Called before the parameter is written to a file.</summary>
    public virtual void OnSerialize()
    {
    }

    /// <summary>Called after the parameter was read from a file.</summary>
    public virtual void OnDeserialize()
    {
    }

    public virtual int CompareTo(Parameter other) => other.GetType() == GetType() ? 0 : -1;
}

/// <summary>Parameter for kinds of entities and missions that have no stored data.</summary>
public sealed class ZeroParameter : Parameter;
