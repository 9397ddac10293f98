using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// Takes the corners out of a mesh that nobody would miss: a corner goes over into a neighbour when the remaining triangles still
/// pass every corner that has gone with nearly its place, direction, colour and bones. Open edges stay as they are.
/// </summary>
sealed class Thinning
{
    const float NormalSlack = 0.3f;
    const float ColorSlack = 0.07f;
    const float WeightSlack = 0.15f;

    /// <summary>The cosine of the most that a triangle may turn in one step.</summary>
    const float LeastAgreement = 0.5f;

    /// <summary>The least missed go first.</summary>
    static readonly float[] Rounds = [0.4f, 0.7f, 1, 1];

    readonly Mesh mesh;
    readonly float slack;
    readonly List<Face> faces = [];
    readonly List<Face>[] fans;
    readonly List<int> neighbours = [];
    readonly List<int> gone = [];

    Thinning(Mesh mesh, float slack)
    {
        this.mesh = mesh;
        this.slack = slack;
        fans = [.. mesh.Positions.Select(_ => new List<Face>())];
        foreach (var (submesh, corners) in mesh.Submeshes.Index())
            faces.AddRange(corners.Chunk(3).Select(triangle => new Face(triangle, submesh)));
        foreach (var face in faces)
        foreach (var corner in face.Corners)
            fans[corner].Add(face);
    }

    /// <param name="slack">How far the skin may move.</param>
    public static void Apply(Mesh mesh, float slack)
    {
        var thinning = new Thinning(mesh, slack);
        foreach (var limit in Rounds)
            for (var corner = 0; corner < mesh.Positions.Length; corner++)
                thinning.TryRemove(corner, limit);
        thinning.WriteBack();
    }

    static float WeightOf(in BoneWeights w, byte bone) =>
        (w.Bone0 == bone ? w.Weights.X : 0) + (w.Bone1 == bone ? w.Weights.Y : 0)
        + (w.Bone2 == bone ? w.Weights.Z : 0) + (w.Bone3 == bone ? w.Weights.W : 0);

    void TryRemove(int corner, float limit)
    {
        var fan = fans[corner];
        neighbours.Clear();
        gone.Clear();
        gone.Add(corner);
        foreach (var face in fan)
        {
            gone.AddRange(face.Gone);
            foreach (var other in face.Corners)
                if (other != corner && !neighbours.Contains(other)) neighbours.Add(other);
        }
        // Only a closed fan has as many neighbours as triangles.
        if (fan.Count < 3 || neighbours.Count != fan.Count) return;

        var best = -1;
        foreach (var heir in neighbours)
            if (KeepsShape(corner, heir) && Loss(corner, heir, limit) is var loss && loss < limit) (best, limit) = (heir, loss);
        if (best >= 0) Merge(corner, best);
    }

    /// <summary>False when the skin would be pinched, or a triangle fold over.</summary>
    bool KeepsShape(int corner, int heir)
    {
        var shared = 0;
        foreach (var other in neighbours)
            if (other != heir && fans[heir].Exists(face => face.Has(other))) shared++;
        if (shared != 2 || fans[heir].Count + fans[corner].Count <= 6) return false;
        foreach (var face in fans[corner])
            if (!face.Has(heir) && !(Vector3.Dot(Facing(face.With(corner, corner)), Facing(face.With(corner, heir))) > LeastAgreement))
                return false;
        return true;
    }

    Vector3 Facing((int A, int B, int C) t) =>
        Vector3.Normalize(Vector3.Cross(mesh.Positions[t.B] - mesh.Positions[t.A], mesh.Positions[t.C] - mesh.Positions[t.A]));

    /// <summary>The worst fit of the corners that would be gone; 1 is all that is allowed.</summary>
    float Loss(int corner, int heir, float limit)
    {
        var worst = 0f;
        for (var i = 0; i < gone.Count && worst < limit; i++) worst = MathF.Max(worst, BestFit(gone[i], corner, heir).Misfit);
        return worst;
    }

    (Face Face, float Misfit) BestFit(int point, int corner, int heir)
    {
        (Face Face, float Misfit) best = (null!, float.PositiveInfinity);
        foreach (var face in fans[corner])
            if (!face.Has(heir) && Misfit(point, face.With(corner, heir), best.Misfit) is var misfit && misfit < best.Misfit)
                best = (face, misfit);
        return best;
    }

    float Misfit(int point, (int A, int B, int C) t, float enough)
    {
        var (at, a, b, c) = (mesh.Positions[point], mesh.Positions[t.A], mesh.Positions[t.B], mesh.Positions[t.C]);
        var facing = Vector3.Cross(b - a, c - a);
        var share = Vector3.Max(Vector3.Zero, new Vector3(
            Vector3.Dot(Vector3.Cross(b - at, c - at), facing),
            Vector3.Dot(Vector3.Cross(c - at, a - at), facing),
            Vector3.Dot(Vector3.Cross(a - at, b - at), facing)));
        share /= share.X + share.Y + share.Z;
        var misfit = Vector3.Distance(at, a * share.X + b * share.Y + c * share.Z) / slack;
        if (!(misfit < enough)) return float.PositiveInfinity;

        var normal = Vector3.Normalize(mesh.Normals[t.A] * share.X + mesh.Normals[t.B] * share.Y + mesh.Normals[t.C] * share.Z);
        var color = ColorOf(t.A) * share.X + ColorOf(t.B) * share.Y + ColorOf(t.C) * share.Z;
        misfit = MathF.Max(misfit, Vector3.Distance(normal, mesh.Normals[point]) / NormalSlack);
        misfit = MathF.Max(misfit, Vector4.Distance(color, ColorOf(point)) / ColorSlack);
        if (mesh.Weights.Length == 0) return misfit;

        var (weights, own) = (mesh.Weights, mesh.Weights[point]);
        var pull = new Vector3(WeightOf(weights[t.A], own.Bone0), WeightOf(weights[t.B], own.Bone0), WeightOf(weights[t.C], own.Bone0));
        return MathF.Max(misfit, MathF.Abs(Vector3.Dot(pull, share) - own.Weights.X) / WeightSlack);
    }

    Vector4 ColorOf(int corner) => (Vector4)(Color)mesh.Colors[corner];

    void Merge(int corner, int heir)
    {
        foreach (var face in fans[corner]) face.Gone.Clear();
        foreach (var point in gone) BestFit(point, corner, heir).Face.Gone.Add(point);
        foreach (var face in fans[corner].ToArray())
        {
            if (face.Has(heir))
            {
                face.IsRemoved = true;
                foreach (var other in face.Corners) fans[other].Remove(face);
            }
            else
            {
                face.Corners[Array.IndexOf(face.Corners, corner)] = heir;
                fans[heir].Add(face);
            }
        }
        fans[corner].Clear();
    }

    /// <summary>The corners come in the order of their first use, which is the quickest to draw.</summary>
    void WriteBack()
    {
        faces.RemoveAll(face => face.IsRemoved);
        var kept = faces.SelectMany(face => face.Corners).Distinct().ToArray();
        var places = kept.Index().ToDictionary(corner => corner.Item, corner => corner.Index);
        mesh.Submeshes = [.. mesh.Submeshes.Select((_, submesh) =>
            faces.Where(face => face.Submesh == submesh).SelectMany(face => face.Corners).Select(corner => places[corner]).ToArray())];
        mesh.Positions = Pick(mesh.Positions);
        mesh.Normals = Pick(mesh.Normals);
        mesh.Colors = Pick(mesh.Colors);
        mesh.TextureCoordinates = Pick(mesh.TextureCoordinates);
        mesh.Weights = Pick(mesh.Weights);

        T[] Pick<T>(T[] all) => all.Length == 0 ? all : [.. kept.Select(corner => all[corner])];
    }

    sealed class Face(int[] corners, int submesh)
    {
        public int[] Corners => corners;

        public int Submesh => submesh;

        /// <summary>The removed corners for which this triangle stands.</summary>
        public List<int> Gone { get; } = [];

        public bool IsRemoved { get; set; }

        public bool Has(int corner) => corners[0] == corner || corners[1] == corner || corners[2] == corner;

        public (int A, int B, int C) With(int corner, int heir) =>
            (corners[0] == corner ? heir : corners[0], corners[1] == corner ? heir : corners[1], corners[2] == corner ? heir : corners[2]);
    }
}
