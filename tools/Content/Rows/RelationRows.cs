namespace Kelto.Content;

/// <summary>The bones that hold a muscle: they come along when it is shown on its own.</summary>
public static class RelationRows
{
    public static void Write(Body body, RowWriter rows)
    {
        BodyPart[] muscles = [.. body.Parts.Where(part => part.System == "muscle")];
        ILookup<(char Side, string Key), BodyPart> pieces = muscles.ToLookup(WholeMuscle);
        foreach (BodyPart muscle in muscles)
        {
            string[] bones = [.. MuscleEndRows.BonesOf(body, muscle, pieces[WholeMuscle(muscle)]).Distinct()];
            if (bones.Length > 0)
            {
                rows.Add("kevr_submodel_relation", new { sm_name = muscle.Name, related_models = string.Join(',', bones) });
            }
        }

        (char Side, string Key) WholeMuscle(BodyPart piece) => (piece.Chinese[0], body.TextKey(piece));
    }
}
