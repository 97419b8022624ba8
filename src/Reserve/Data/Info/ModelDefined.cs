/*
 * Hands a part's name to the relation DAO and returns its note; the instance comes from the
 * current world.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The short way to a part's description.</summary>
public sealed class ModelDefined
{
    private readonly ResRelationDao _relationDao = new ResRelationDaoImpl();

    public static ModelDefined GetInstance() => World.Current.Single<ModelDefined>();

    public string getModelNote(string smName) => _relationDao.getModelNote(smName);
}
