namespace VelModule.Thornback;

/// <summary>What a property takes of several that are offered.</summary>
public enum ReceiveInterfaceAssignType
{
    DefaultOrOne,
    MustExist,
    UseHighestOrder,
}
