/*
 * Names two styles by fixed numbers; an unset field means DefaultStyle.
 */
namespace Kelto.Module;

public enum SearchTagViewType
{
    DefaultStyle = 0,
    ComprehensiveStyle = 1,
}
