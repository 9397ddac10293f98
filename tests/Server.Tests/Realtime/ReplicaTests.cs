using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Strategies;

namespace Velmor.Server.Tests.Realtime;

public class ReplicaTests : RealtimeFixture
{
    [Fact]
    public void Newcomers_hear_of_living_replicas_and_lose_them_with_the_room()
    {
        var owner = CreateRoom();
        var tower = Create(owner, mask: 5);
        Create(owner, mask: 5);
        Do((done, failed) => owner.roomSession.replicaClient.Set(
            new() { primaryKey = tower.primaryKey, properties = { [7] = "tall" } }, done, failed));

        var member = JoinRoomOf(owner);
        var replicas = member.roomSession.replicaClient;
        WaitFor(() => replicas.ReplicaById.Count == 2);
        Assert.Equal("tall", replicas.ReplicaById[tower.primaryKey].properties[7]);
        Assert.Equal(owner.roomSession.uid, replicas.ReplicaById[tower.primaryKey].ownerUid);

        Do((done, failed) => owner.roomSession.replicaClient.Set(
            new() { primaryKey = tower.primaryKey, properties = { [7] = "taller" } }, done, failed));
        WaitFor(() => Equals(replicas.ReplicaById[tower.primaryKey].properties[7], "taller"));

        List<long> deleted = [];
        replicas.ReplicaDeleteNotified += deleted.Add;
        Do((done, failed) => member.LeaveRoom(done, failed));
        Assert.Equal(2, deleted.Count);
        Assert.Empty(replicas.ReplicaById);
    }

    [Fact]
    public void A_replica_outlives_its_owner_or_goes_with_him()
    {
        var owner = CreateRoom();
        var member = JoinRoomOf(owner);
        var heirloom = Create(member, mask: 4 | 2);
        var shadow = Create(member, mask: 4 | 1);
        var replicas = owner.roomSession.replicaClient;
        WaitFor(() => replicas.ReplicaById.Count == 2);

        member.roomSession.Disconnect();
        WaitFor(() => replicas.ReplicaById.Count == 1);
        Assert.False(replicas.ReplicaById.ContainsKey(shadow.primaryKey));
        WaitFor(() => Equals(replicas.ReplicaById[heirloom.primaryKey].ownerUid, owner.roomSession.uid));
        Do((done, failed) => replicas.Delete(heirloom.primaryKey, done, failed));
    }

    Replica Create(ScalableNetworkStrategy client, int mask)
    {
        Replica? replica = null;
        Do((done, failed) => client.roomSession.replicaClient.Create(
            new() { objectType = 3, roomId = client.roomSession.room!.primaryKey, properties = { [0] = mask } },
            created =>
            {
                replica = created;
                done();
            },
            failed));
        return replica!;
    }
}
