namespace Kelto.Module;

public enum FolderType
{
    Note,
    Atlas,
}
