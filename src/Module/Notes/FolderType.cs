namespace Kelto.Module;

public enum FolderType
{
    Note,
    Atlast,
}
