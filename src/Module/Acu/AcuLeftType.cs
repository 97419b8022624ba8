/*
 * Tells AcuLeftMenuFunction which kind of left menu a scene wants.
 */
namespace Kelto.Module;

public enum AcuLeftType
{
    Default,
    JML,
    erxue,
    erkuo,
    AcuDong,
    Plus,
}
