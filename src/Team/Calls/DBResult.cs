namespace VelModule.TeamRef;

/// <param name="Error">DBErrorCode.None after a success.</param>
public readonly record struct DBResult(DBErrorCode Error);

/// <param name="Error">DBErrorCode.None after a success.</param>
/// <param name="Data">The result. An empty record after an error.</param>
public readonly record struct DBResult<T>(DBErrorCode Error, T Data)
{
    public DBResult(T data) : this(DBErrorCode.None, data)
    {
    }
}
